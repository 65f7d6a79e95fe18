import { isIos } from '@/platform/system'
import { toast } from '@/platform/feedback'
import { closePage, isOpen, openPath, redirectTo, type OpenPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { shopMiscApi, type PhoneCode } from './shopUser'
import { phoneOnce } from './phoneOnce'
import { showChange } from './renewMember'
import { reportPromoter } from './reportPromoter'
import { pageThatAsked } from './signInFromHome'
import { useRootStore } from '@/store'
import { loginPage } from '@/store/loginPage'
import { takeMember } from './takeMember'
import { takeShopToken } from './takeShopToken'
import { tellSignInFailure } from './tellSignInFailure'

export function lacksPhone() {
  const { isLogin, userInfo } = useRootStore()
  return isLogin && !userInfo.phone
}

/**
 * Gives a phone number to a member without one. Anybody else signs in with it, which also binds a
 * waiting WeChat account.
 */
export async function confirmPhone(
  given: PhoneCode,
  { isBinding, authKey, page }: { isBinding: boolean; authKey: string; page: OpenPage },
) {
  // If the sign-in has ended in the meantime, this would create a new account for the number.
  if (isBinding && !lacksPhone()) return redirectTo(loginPage)
  const step = isBinding ? () => bindPhone(given, page) : () => signInByPhone(given, authKey, page)
  await underMask(isBinding ? '正在绑定中' : '正在登录中', step).catch(tellSignInFailure)
}

async function bindPhone(given: PhoneCode, page: OpenPage) {
  await phoneOnce(given.phone, () => shopMiscApi.iosBinding(given))
  toast('绑定手机号成功', { icon: 'success' })
  showChange({ phone: given.phone })
  await closePage(page)
}

async function signInByPhone(given: PhoneCode, key: string, page: OpenPage) {
  const type = isIos() ? 'iosWx' : 'androidWx'
  const { data } = await shopMiscApi.getUserPhone({ ...given, type, key })
  if (!isOpen(page)) return
  takeShopToken(data.token)
  if (!(await takeMember(data.uid))) return
  reportPromoter()
  if (isOpen(page)) await openPath(pageThatAsked(), 'reLaunch')
}
