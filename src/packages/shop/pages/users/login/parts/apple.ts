/*
 * Signs the learner in with Apple: the identity from the platform is exchanged for a shop token,
 * then the member is taken over and the sign-in page closes. A failed exchange ends in a message,
 * while a cancelled sign-in ends quietly.
 */
import { reportPromoter } from '@/domain/session/reportPromoter'
import { shopMiscApi } from '@/domain/session/shopUser'
import { leaveSignInPage } from '@/domain/session/signInFromHome'
import { takeMember } from '@/domain/session/takeMember'
import { takeShopToken } from '@/domain/session/takeShopToken'
import { modal, toast } from '@/platform/feedback'
import { isOpen, type OpenPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { appleSignIn } from '@/platform/vendors/signIn'
import { failureOf } from '@/request/outcome/failure'

export async function signInWithApple(page: OpenPage) {
  try {
    if (await underMask('登录中', () => takeAppleMember(page))) await leaveSignInPage(page)
  } catch (cause) {
    await modal({ title: '提示', content: `错误信息${failureOf(cause).reason}`, showCancel: false })
  }
}

/** Resolves with false if Apple names nobody, or if the learner has cancelled or left the page. */
async function takeAppleMember(page: OpenPage) {
  // A rejection becomes undefined here, so a cancellation never reaches the message in
  // `signInWithApple`.
  const record = await appleSignIn().catch(() => undefined)
  if (!record) return false
  const { openId, email = '', identityToken = '' } = record
  if (!openId) {
    toast('获取用户信息失败', { duration: 2000 })
    return false
  }
  const { data } = await shopMiscApi.appleLogin({ openId, email, identityToken })
  // The learner may have left during the request, so check this before the token is taken.
  if (!isOpen(page)) return false
  takeShopToken(data.token)
  const isMember = await takeMember(data.user_id)
  if (isMember) reportPromoter()
  return isMember
}
