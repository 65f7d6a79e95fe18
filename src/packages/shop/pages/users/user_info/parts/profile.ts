import { modal } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { closePage, type OpenPage } from '@/platform/pages'
import { failureOf } from '@/request/outcome/failure'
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
  } catch (cause) {
    return leadOn(page, failureOf(cause, '保存失败，您并没有修改').reason, back)
  }
  void useRootStore().getUserInfo()
  await leadOn(page, '保存成功', back, { icon: 'success' })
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
