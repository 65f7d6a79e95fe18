import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { waitForRelease } from '@/request/road/hold'
import { aMoment } from '@/request/road/patience'
import { within } from '@/util/within'
import type { Id } from '../types'

/** A school that a link or the clipboard names. It counts only once the service has answered. */
export interface Invitation {
  orgDeptId: Id
  /** The same link has signed a member in, who must stay signed in. */
  keepsMember?: boolean
}

/** Stored, so that a reload after a lost answer asks for the same school. */
const key = 'invitation'

export const openInvitation = () => getStorage<Invitation>(key) || undefined
export const invite = (invitation: Invitation) => setStorage(key, invitation)
export const endInvitation = () => removeStorage(key)

/**
 * The phone's school. If a link names another one, this waits a moment for its answer. The link's
 * school also counts if it does not answer.
 */
export async function settledSchool() {
  if (openInvitation()) await within(aMoment, waitForRelease()).catch(() => {})
  return openInvitation()?.orgDeptId ?? getStorage<Id>('orgDeptId')
}
