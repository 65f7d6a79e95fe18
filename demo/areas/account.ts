/*
 * Serves three requests that need no token: the organisations of an account, a code for a phone
 * number, and a new password. The last one accepts the code that the second hands out. Refusals
 * carry 500 in the body, while the HTTP status stays 200.
 */
import { Hono } from 'hono'
import { ok, parametersOf, refuse } from '../answers'
import { isPhone, memberNamed, smsCode } from '../data/members'
import { schoolWithId } from '../data/schools'

/**
 * The lookaheads demand one character of each kind and `.` admits others: `Abcdefg1` passes,
 * `abcdefg1` does not.
 */
const passwordRule = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d).{8,20}$/

/** What anyone can ask about an account without signing in. */
export default new Hono()
  .get('/api-pro/school/org/getOrgInfoByMemberAccount', (context) =>
    ok(
      context,
      memberNamed(context.req.query('account'))?.organisations.map((id) => ({
        deptId: id,
        companyName: schoolWithId(id).company,
        schoolName: schoolWithId(id).name,
      })) ?? [],
    ),
  )
  // No message is sent, so the answer contains the code.
  .post('/api-pro/common/sendCode', async (context) => {
    const { phone = '' } = await parametersOf(context)
    if (!isPhone(phone)) return refuse(context, 500, '手机号码不正确')
    return ok(context, { code: smsCode })
  })
  .post('/api-pro/school/member/resetPwd', async (context) => {
    const { phone, code, pwd = '' } = await parametersOf(context)
    const member = memberNamed(phone)
    if (!member) return refuse(context, 500, '该手机号码未注册')
    if (code !== smsCode) return refuse(context, 500, '验证码不正确')
    if (!passwordRule.test(pwd)) return refuse(context, 500, '密码规则为8-20位英文(大小写)+数字')
    // Reached only after all three checks, so a refused request leaves the old password in place.
    member.password = pwd
    return ok(context)
  })
