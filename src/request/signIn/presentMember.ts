import { getStorage } from '@/platform/storage'

/** The id of who is signed in, as storage keys name it. A guest's is empty. */
export const presentMember = () => String(getStorage('userInfo')?.userId ?? '')

/** Whether somebody else has signed in since. Who is merely signed out comes back as a rule. */
export const isReplaced = (member: string) => ![member, ''].includes(presentMember())
