import { toast } from '@/platform/feedback'
import { storedToken } from '@/request/signIn/presentMember'
import type { RootStore } from './types'

/** The first page opens at the same time, so the learner needs longer to read the message. */
const long = { duration: 4000 }

/**
 * Call this when the service has ended the sign-in. Several requests may find that out, but the
 * learner gets only one message.
 */
export function endSignIn(store: RootStore) {
  // A refused guest has no sign-in, and keeps what they have chosen.
  if (!store.isLogin && !storedToken()) return
  if (store.isLogin) toast('登录已过期，请重新登录', long)
  store.clearUserInfo()
}
