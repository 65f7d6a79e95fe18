import { httpRequest, type HttpOptions } from '@/platform/http'
import { pause } from '@/util/pause'
import { pauseAfterSilence, timeout } from '../road/patience'

/** For the calls that all others wait for: the usual time and one more try. Rejects after that. */
export function settlingCall<Body>(options: HttpOptions) {
  const ask = () => httpRequest<Body>({ timeout, ...options })
  return ask().catch(() => pause(pauseAfterSilence).then(ask))
}
