import { Hono, type Context } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import {
  isPhone,
  memberNamed,
  memberWithId,
  register,
  smsCode,
  type Member,
} from '../../data/members'
import { schoolWithId } from '../../data/schools'
import { openSession } from '../../data/sessions'
import { joinPromoter } from '../../data/shop/promoter/people'
import { byPhone } from '../../signIn'

const shop = '/api-shop/front'
const appleAccounts = new Map<string, number>()

const orgOf = (context: Context) => schoolWithId(Number(context.req.header('orgid'))).id

/** What the account pages ask the shop about the member and the member's phone. */
export default new Hono()
  .post(
    `${shop}/user/edit`,
    forMember(async (context, member) => {
      const { nickname = '', avatar, phone } = await parametersOf(context)
      if (!nickname || nickname.length > 20) return refuse(context, 500, '昵称为1-20个字')
      if (phone && phone !== member.phonenumber) return refuse(context, 500, '手机号不能在此修改')
      Object.assign(member, { nickname, avatar: avatar ?? member.avatar })
      return ok(context)
    }),
  )
  .get(
    `${shop}/user/spread`,
    forMember((context, member) => {
      const isKnown = joinPromoter(member, context.req.query('spreadPid'))
      return isKnown ? ok(context) : refuse(context, 500, '推广人不存在')
    }),
  )
  .get(`${shop}/user/code-key`, (context) => ok(context, { key: crypto.randomUUID() }))

  .post(`${shop}/login/apple`, async (context) => {
    const { openId, identityToken } = await parametersOf(context)
    if (!openId || !identityToken) return refuse(context, 500, '苹果授权无效')
    const member = memberWithId(appleAccounts.get(openId)) ?? register('', orgOf(context))
    appleAccounts.set(openId, member.userId)
    return ok(context, { token: openSession(member.userId).token, user_id: member.userId })
  })
  .post(`${shop}/login/phone`, async (context) => {
    const { phone, captcha, type = '', key } = await parametersOf(context)
    if (!['iosWx', 'androidWx'].includes(type)) return refuse(context, 400, 'type 不正确')
    const outcome = byPhone({ phone, code: captcha, key }, orgOf(context))
    if (!('userId' in outcome)) return context.json(outcome)
    return ok(context, { token: openSession(outcome.userId).token, uid: outcome.userId })
  })

  .post(
    `${shop}/user/phone/bind`,
    forMember((context, member) =>
      member.phonenumber ? refuse(context, 500, '您已绑定手机号') : takePhone(context, member),
    ),
  )
  .post(
    `${shop}/user/phone/verify`,
    forMember(async (context, member) => {
      const { phone, captcha } = await parametersOf(context)
      if (phone !== member.phonenumber) return refuse(context, 500, '手机号码不正确')
      return captcha === smsCode ? ok(context) : refuse(context, 500, '验证码不正确')
    }),
  )
  .post(`${shop}/user/phone/change`, forMember(takePhone))

  .get(`${shop}/app-version`, (context) =>
    ok(context, {
      androidAddress: '/demo/app/learner.apk',
      iosAddress: '/demo/app/store',
      appVersion: '3.6.0',
      openUpgrade: 'true',
    }),
  )

async function takePhone(context: Context, member: Member) {
  const { phone = '', captcha } = await parametersOf(context)
  if (!isPhone(phone)) return refuse(context, 500, '手机号码不正确')
  if (captcha !== smsCode) return refuse(context, 500, '验证码不正确')
  if (memberNamed(phone)) return refuse(context, 500, '该手机号码已被使用')
  member.phonenumber = phone
  return context.json({ code: 200, msg: '操作成功', message: '绑定成功', data: null })
}
