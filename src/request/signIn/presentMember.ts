import { getStorage } from '@/platform/storage'

/** The id of who is signed in, as storage keys name it. A guest's is empty. */
export const presentMember = () => String(getStorage('userInfo')?.userId ?? '')

/**
 * Whether somebody else has signed in since, or is just about to: their token comes before their
 * record. Who is merely signed out comes back as a rule.
 */
export const isReplaced = (member: string) =>
  member !== presentMember() && Boolean(presentMember() || getStorage('token'))

/** Whether a member's call would now go out in another name. A guest who signs in stays the same. */
export const isForAnother = (caller: string) => caller !== '' && isReplaced(caller)
