import { toast } from '@/platform/feedback'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'
import { logout } from './logout'

const log = logger('domain/session/signOut')

/** Signs out at once, even without a network. It tells the server first, while it has the token. */
export function signOut() {
  logout().then(
    ({ statusCode }) => log.info('The sign-out was answered', statusCode),
    (error) => log.info('Nobody answered the sign-out', error),
  )
  useRootStore().clearUserInfo()
  // If the page stays open, it may not show that anything has happened.
  toast('已退出登录')
}
