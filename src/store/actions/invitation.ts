import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import type { Id } from '../types'

/** A school that a link or the clipboard names. It counts once it has answered. */
export interface Invitation {
  orgDeptId: Id
  /** The same link signed a member in, who must stay. */
  keepsMember?: boolean
}

/** Stored, so that the reload after a lost answer asks for the same school. */
const key = 'invitation'

export const openInvitation = () => getStorage<Invitation>(key) || undefined
export const invite = (invitation: Invitation) => setStorage(key, invitation)
export const endInvitation = () => removeStorage(key)
