import { getStorage, setStorage } from '@/platform/storage'

/**
 * While the sign-in or the organisation is being settled, both request layers hold their calls
 * back. Several can be settled at once: the last one to finish lets the calls go.
 */
const flag = 'is_auth_wait'
const pollInterval = 200
let holders = 0

/** Holds all calls back until the returned function is called. */
export function holdRequests() {
  holders += 1
  setStorage(flag, true)
  let held = true
  return () => {
    if (!held) return
    held = false
    holders -= 1
    if (holders === 0) setStorage(flag, false)
  }
}

/** Drops a flag that a killed run or a load without end has left. */
export function clearRequestHold() {
  if (holders === 0) setStorage(flag, false)
}

export const isHeld = () => Boolean(getStorage(flag))

export async function waitForRelease() {
  while (isHeld()) await new Promise((resolve) => setTimeout(resolve, pollInterval))
}
