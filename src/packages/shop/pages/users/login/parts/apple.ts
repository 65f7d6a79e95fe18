import { leaveSignInPage } from '@/domain/session/signInFromHome'
import { takeMember } from '@/domain/session/takeMember'
import { takeShopToken } from '@/domain/session/takeShopToken'
import { hideLoadingMask, modal, showLoadingMask, toast } from '@/platform/feedback'
import type { OpenPage } from '@/platform/pages'
import type { AppleRecord } from '@/platform/phonePlugins'
import { appleSignIn } from '@/platform/vendors/signIn'
import { shopMiscApi, type AppleAccount } from '@/domain/session/shopUser'

export async function signInWithApple(page: OpenPage) {
  showLoadingMask('登录中')
  let record: AppleRecord
  try {
    record = await appleSignIn()
  } catch {
    return hideLoadingMask()
  }
  const { openId, email = '', identityToken = '' } = record
  if (openId) return handOver({ openId, email, identityToken }, page)
  hideLoadingMask()
  toast('获取用户信息失败', { duration: 2000 })
}

async function handOver(account: AppleAccount, page: OpenPage) {
  try {
    const { data } = await shopMiscApi.appleLogin(account)
    takeShopToken(data.token)
    await takeMember(data.user_id).finally(hideLoadingMask)
    await leaveSignInPage(page)
  } catch (reason) {
    hideLoadingMask()
    await modal({ title: '提示', content: `错误信息${messageOf(reason)}`, showCancel: false })
  }
}

const messageOf = (reason: unknown) =>
  typeof reason === 'string' ? reason : ((reason as { msg?: string })?.msg ?? '')
