import { httpRequest, type HttpOptions } from '@/platform/http'
import { pause } from '@/util/pause'
import { isRecord } from './ownWord'
import { mayPass, pauseAfterSilence, pauseAfterStatus, timeout } from './patience'

/**
 * For requests that all others wait for: one retry after a failure that may pass, or after the page of
 * a gateway or a hotel's network. Rejects if neither gets an answer.
 */
export async function settlingCall<Body>(options: HttpOptions) {
  const ask = () => httpRequest<Body>({ timeout, ...options })
  const answer = await ask().catch(() => undefined)
  if (answer && isRecord(answer.data) && !mayPass(answer.statusCode)) return answer
  await pause(answer ? pauseAfterStatus : pauseAfterSilence)
  return ask()
}
