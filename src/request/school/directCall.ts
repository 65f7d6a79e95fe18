import { httpRequest, type HttpOptions } from '@/platform/http'
import { isGood, networkMessage } from '../outcome/failure'
import { isOwnWord } from '../road/ownWord'
import { getServerUrl } from '../road/serverAddress'
import type { SchoolAnswer } from './types'

/**
 * A single request to the school service that adds, shows and renews nothing. It always resolves,
 * and never with the page of a gateway or a hotel's network.
 */
export async function directCall<Data>(
  path: string,
  options: Omit<HttpOptions, 'url'>,
): Promise<SchoolAnswer<Data>> {
  const sent = { ...options, url: getServerUrl() + path }
  const answer = await httpRequest<SchoolAnswer<Data>>(sent).catch(() => undefined)
  // As in `request`, an answer with a bad status is never a good one.
  const isHeard = answer && isOwnWord(answer) && (answer.statusCode === 200 || !isGood(answer.data))
  if (isHeard) return answer.data
  return { code: 'fail', msg: networkMessage, statusCode: answer?.statusCode, isOffline: true }
}
