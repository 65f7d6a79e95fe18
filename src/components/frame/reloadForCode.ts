import { hasNetwork } from './restartOnNextServer'

/**
 * A browser may remember that code could not be loaded, and after an update the old code no longer
 * exists.
 */
export async function reloadForCode() {
  if (await hasNetwork()) location.reload()
}
