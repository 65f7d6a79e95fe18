import { httpRequest, type HttpOptions } from '@/platform/http'
import { isGood, networkMessage } from '../outcome/failure'
import { isOwnWord } from '../road/ownWord'
import { getServerUrl } from '../road/serverAddress'
import type { SchoolAnswer } from './types'

/**
 * One try at the school service past its road: nothing is added, shown or renewed. It always
 * resolves, and never with what a gateway or a hotel's network has sent in the service's place.
 */
export async function directCall<Data>(
  path: string,
  options: Omit<HttpOptions, 'url'>,
): Promise<SchoolAnswer<Data>> {
  const sent = { ...options, url: getServerUrl() + path }
  const answer = await httpRequest<SchoolAnswer<Data>>(sent).catch(() => undefined)
  // As on the road, nothing is good under a bad status.
  const isHeard = answer && isOwnWord(answer) && (answer.statusCode === 200 || !isGood(answer.data))
  if (isHeard) return answer.data
  return { code: 'fail', msg: networkMessage, statusCode: answer?.statusCode, isOffline: true }
}
