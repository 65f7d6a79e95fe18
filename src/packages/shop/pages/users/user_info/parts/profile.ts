import { modal } from '@/platform/feedback'
import { closePage, type OpenPage } from '@/platform/pages'
import { Tips } from '@/platform/tips'
import { logout } from '@/domain/session/logout'
import { shopUserApi } from '@/domain/session/shopUser'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'

const log = logger('packages/shop/pages/users/user_info/parts/profile')

interface Profile {
  nickname: string
  avatar?: string
  phone?: string
}

export async function saveProfile(profile: Profile, page: OpenPage) {
  const back = () => closePage(page)
  try {
    await shopUserApi.userEdit(profile)
  } catch (reason) {
    return Tips({ title: reason || '保存失败，您并没有修改' }, back)
  }
  void useRootStore().getUserInfo()
  await Tips({ title: '保存成功', icon: 'success' }, back)
}

/** Ends the sign-in on the server first: without its answer the member stays signed in. */
export async function signOut(page: OpenPage) {
  if (!(await modal({ title: '提示', content: '确认退出登录?' }))) return
  try {
    await logout()
  } catch (error) {
    return log.info('Nobody answered the sign-out', error)
  }
  useRootStore().clearUserInfo()
  await closePage(page)
}
