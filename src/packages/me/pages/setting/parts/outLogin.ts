import { logout } from '@/domain/session/logout'
import { toast } from '@/platform/feedback'
import { switchTab } from '@/platform/pages'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'

const log = logger('packages/me/pages/setting/outLogin')

/** Signs out at once, also without a network. The server is told first, while the token is there. */
export function outLogin() {
  logout().then(
    ({ statusCode }) => log.info('The sign-out was answered', statusCode),
    (error) => log.info('Nobody answered the sign-out', error),
  )
  useRootStore().clearUserInfo()
  // The tab may be scrolled so far down that nothing on it tells.
  toast('已退出登录')
  return switchTab('/views/me/me')
}
