import { getStorage } from '@/platform/storage'

/** The id of who is signed in, as storage keys name it. A guest's is empty. */
export const presentMember = () => String(getStorage('userInfo')?.userId ?? '')
