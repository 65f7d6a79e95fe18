import { getStorage } from '@/platform/storage'

export const storedMemberId = () =>
  (getStorage<{ userId?: string | number } | null>('userInfo') || undefined)?.userId

/** The id of the signed-in member, as storage keys name it. It is empty for a guest. */
export const presentMember = () => String(storedMemberId() ?? '')

export const storedToken = () => getStorage<string | null>('token') || ''

/** The header by which the services know the member. A guest has none. */
export const bearer = (): Record<string, string> =>
  storedToken() ? { Authorization: `Bearer ${storedToken()}` } : {}

/**
 * Whether another member has signed in since, or is about to: their token arrives before their
 * record. A member who has only signed out usually comes back.
 */
export const isReplaced = (member: string) =>
  member !== presentMember() && Boolean(presentMember() || storedToken())

/**
 * Whether a request would now be sent as another member. A guest who signs in counts as the same
 * person.
 */
export const isForAnother = (caller: string) => caller !== '' && isReplaced(caller)
