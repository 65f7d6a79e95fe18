/*
 * Answers the account requests of the shop: the member's details, profile changes, sign-in by
 * Apple account or phone, and binding a phone number. Both sign-ins end by opening a session and
 * returning its token. Changes are written straight onto the member object, so later requests see
 * them.
 */
import type { Context } from 'hono'
import { forMember, memberOf, ok, parametersOf, refuse } from '../../answers'
import {
  isPhone,
  memberNamed,
  memberRecord,
  memberWithId,
  register,
  smsCode,
  type Member,
} from '../../data/members'
import { unreadCount } from '../../data/notices'
import { schoolWithId } from '../../data/schools'
import { regionalSpecialty } from '../../data/selfStudy'
import { openSession } from '../../data/sessions'
import { standingOf } from '../../data/shop/levels'
import { joinPromoter } from '../../data/shop/promoter/people'
import { offersRecharge } from '../../data/shop/recharging'
import { shopArea } from '../../shopAnswers'
import { byPhone } from '../../signIn'

/**
 * Maps an Apple openId to the userId it signs in as.
 */
const appleAccounts = new Map<string, number>()

/**
 * The header's number goes through the school lookup, and new accounts get the id of the school
 * found.
 */
const orgOf = (context: Context) => schoolWithId(Number(context.req.header('orgid'))).id

/** What the shop knows about the member, and what the account pages ask for. */
export default shopArea({
  // This handler does without `forMember` because its refusal code depends on who is asking.
  getUserInfo(context) {
    const member = memberOf(context)
    if (member) {
      const record = memberRecord(member, regionalSpecialty(member.majorId))
      return ok(context, {
        ...record,
        ...standingOf(member),
        rechargeSwitch: offersRecharge(member.orgDeptId),
        messageNum: unreadCount(member.userId),
      })
    }
    // The requests of `src/store` carry this header, and expect 10105 once a sign-in has ended.
    const isStore = context.req.header('admin-token') !== undefined
    return refuse(context, isStore ? 10105 : 401, '请先登录')
  },

  userEdit: forMember(async (context, member) => {
    // A nickname of exactly 20 characters passes. The phone may be sent along if it equals the
    // current one, and an avatar left out keeps the old picture.
    const { nickname = '', avatar, phone } = await parametersOf(context)
    if (!nickname || nickname.length > 20) return refuse(context, 500, '昵称为1-20个字')
    if (phone && phone !== member.phonenumber) return refuse(context, 500, '手机号不能在此修改')
    Object.assign(member, { nickname, avatar: avatar ?? member.avatar })
    return ok(context)
  }),

  spread: forMember((context, member) => {
    const isKnown = joinPromoter(member, context.req.query('spreadPid'))
    return isKnown ? ok(context) : refuse(context, 500, '推广人不存在')
  }),

  getCodeApi: (context) => ok(context, { key: crypto.randomUUID() }),

  async appleLogin(context) {
    const { openId, identityToken } = await parametersOf(context)
    if (!openId || !identityToken) return refuse(context, 500, '苹果授权无效')
    // An openId seen for the first time has no entry, so a member without a phone number is
    // registered. Storing the id afterwards makes the next sign-in find the same member.
    const member = memberWithId(appleAccounts.get(openId)) ?? register('', orgOf(context))
    appleAccounts.set(openId, member.userId)
    return ok(context, { token: openSession(member.userId).token, user_id: member.userId })
  },

  async getUserPhone(context) {
    const { phone, captcha, type = '', key } = await parametersOf(context)
    // The type is checked before the captcha is looked at.
    if (!['iosWx', 'androidWx'].includes(type)) return refuse(context, 400, 'type 不正确')
    const outcome = byPhone({ phone, code: captcha, key }, orgOf(context))
    // An outcome without userId is already a complete refusal and goes out unchanged.
    if (!('userId' in outcome)) return context.json(outcome)
    return ok(context, { token: openSession(outcome.userId).token, uid: outcome.userId })
  },

  iosBinding: forMember((context, member) =>
    member.phonenumber ? refuse(context, 500, '您已绑定手机号') : takePhone(context, member),
  ),

  bindingVerify: forMember(async (context, member) => {
    // This step confirms the number the member has now and changes nothing; `takePhone` sets a new
    // one.
    const { phone, captcha } = await parametersOf(context)
    if (phone !== member.phonenumber) return refuse(context, 500, '手机号码不正确')
    return captcha === smsCode ? ok(context) : refuse(context, 500, '验证码不正确')
  }),

  bindingPhone: forMember(takePhone),

  getAppVersion: (context) =>
    ok(context, {
      androidAddress: '/demo/app/learner.apk',
      iosAddress: '/demo/app/store',
      appVersion: '3.6.0',
      openUpgrade: 'true',
    }),
})

/**
 * Shared by the first binding, which requires that the member has no number yet, and by the change
 * to a new one. The number is assigned only after its form, the captcha and its being unused have
 * all been checked, so a refusal leaves the member as before.
 */
async function takePhone(context: Context, member: Member) {
  const { phone = '', captcha } = await parametersOf(context)
  if (!isPhone(phone)) return refuse(context, 500, '手机号码不正确')
  if (captcha !== smsCode) return refuse(context, 500, '验证码不正确')
  if (memberNamed(phone)) return refuse(context, 500, '该手机号码已被使用')
  member.phonenumber = phone
  // This answer is written out because it carries a message field beside msg.
  return context.json({ code: 200, msg: '操作成功', message: '绑定成功', data: null })
}
