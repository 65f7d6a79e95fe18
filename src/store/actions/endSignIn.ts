import { toast } from '@/platform/feedback'
import type { RootStore } from './types'

/** Time enough to read it while the first page comes. */
const long = { duration: 4000 }

/**
 * For a sign-in that the service has ended. The learner did nothing to end it, so they are told, and
 * only once, however many requests find it out.
 */
export function endSignIn(store: RootStore) {
  if (store.isLogin) toast('登录已过期，请重新登录', long)
  store.clearUserInfo()
}
