import { httpRequest, type HttpOptions } from '@/platform/http'
import { pause } from '@/util/pause'
import { mayPass, pauseAfterSilence, pauseAfterStatus, timeout } from './patience'

/**
 * For requests that all others wait for: one retry after a failure that may pass. Rejects if neither
 * gets an answer.
 */
export async function settlingCall<Body>(options: HttpOptions) {
  const ask = () => httpRequest<Body>({ timeout, ...options })
  const answer = await ask().catch(() => undefined)
  if (answer && !mayPass(answer.statusCode)) return answer
  await pause(answer ? pauseAfterStatus : pauseAfterSilence)
  return ask()
}
