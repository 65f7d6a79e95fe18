import { toast } from '@/platform/feedback'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'
import { logout } from './logout'

const log = logger('domain/session/signOut')

/** Signs out at once, also without a network. The server is told first, while the token is there. */
export function signOut() {
  logout().then(
    ({ statusCode }) => log.info('The sign-out was answered', statusCode),
    (error) => log.info('Nobody answered the sign-out', error),
  )
  useRootStore().clearUserInfo()
  // Where the page goes on, nothing on it may tell.
  toast('已退出登录')
}
