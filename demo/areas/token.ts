/*
 * Signs members in, renews, checks and ends their sessions. A token request passes the client,
 * grant and school checks, then the chosen grant yields either a member or a refusal. Only a
 * member reaches `granted`, which opens the session.
 */
import { Hono, type Context } from 'hono'
import { ok, refuse } from '../answers'
import { memberWithId, type Member } from '../data/members'
import { endSession, lifetime, memberIdOf, openSession, redeem, wasSpent } from '../data/sessions'
import { byPassword, byPhone, byWeChat, type Asked, type Outcome } from '../signIn'

const clients = ['tavmo_app', 'tavmo_mini', 'tavmo_h5']

const grants: Record<string, (asked: Asked, orgId: number) => Outcome> = {
  password: byPassword,
  sms: byPhone,
  wechat: byWeChat,
  // The grant fails if the token cannot be redeemed or its member is not found. `refusedRenewal`
  // is declared further down, which works because this runs only on a request.
  refresh_token: ({ refresh_token }) =>
    memberWithId(redeem(refresh_token ?? '')) ?? refusedRenewal(refresh_token),
}

/** A sign-in that has ended gets a different refusal from one that the school never knew. */
const refusedRenewal = (refreshToken?: string) =>
  wasSpent(refreshToken)
    ? { code: 401, msg: '登录已过期，请重新登录' }
    : { code: 500, msg: '刷新令牌无效' }

export default new Hono()
  .get('/auth/oauth/token', (context) => {
    const asked: Asked = context.req.query()
    const grant = grants[asked.grant_type ?? '']
    if (!clients.includes(asked.client_id ?? '')) return refuse(context, 400, 'client_id 不正确')
    if (!grant) return refuse(context, 400, 'grant_type 不正确')
    const orgId = context.req.header('orgid')
    // A renewal finds its member through the token and ignores orgId, so it needs no header.
    if (orgId === undefined && asked.grant_type !== 'refresh_token')
      return refuse(context, 400, '缺少请求头 orgId')

    const outcome = grant(asked, Number(orgId))
    // Only a member has userId; a refusal is sent as it stands.
    return 'userId' in outcome ? granted(context, outcome) : context.json(outcome)
  })
  .get('/auth/oauth/check_token', (context) =>
    context.json({ active: memberIdOf(context.req.query('token')) !== undefined }),
  )
  .delete('/auth/token/logout', (context) => {
    // The session is looked up by the bare token, so the prefix is cut off first.
    endSession(context.req.header('authorization')?.replace(/^Bearer /, ''))
    return ok(context)
  })

function granted(context: Context, member: Member) {
  const { token, refreshToken } = openSession(member.userId)
  return context.json({
    access_token: token,
    refresh_token: refreshToken,
    expires_in: lifetime,
    user_id: member.userId,
    org_dept_id: member.orgDeptId,
  })
}
