import { hasNetwork } from './restartOnNextServer'

/** A browser may hold on to a failed fetch of code, and after an update that code is gone for good. */
export async function reloadForCode() {
  if (await hasNetwork()) location.reload()
}
