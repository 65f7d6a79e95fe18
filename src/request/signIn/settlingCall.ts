import { httpRequest, type HttpOptions } from '@/platform/http'
import { pause } from '@/util/pause'
import { pauseAfterSilence, timeout } from '../road/patience'

/** For requests that all others wait for: one retry after the usual time, then it rejects. */
export function settlingCall<Body>(options: HttpOptions) {
  const ask = () => httpRequest<Body>({ timeout, ...options })
  return ask().catch(() => pause(pauseAfterSilence).then(ask))
}
