/*
 * Handles contracts from the reminder to the signature, along with the text message codes. Asking
 * for a contract's sign info sets `isPressing`, and a waiting contract with that mark is what
 * `/getSignContract` returns. Signing stores the picture and `signTime`, which from then on marks
 * the contract as signed. Codes follow their own order: `sendCode` has to accept a number before
 * `checkCode` can confirm it.
 */
import { Hono, type Context } from 'hono'
import { formOf, forMember, ok, refuse } from '../../answers'
import { contracts, contractsOf } from '../../data/agreement/contracts'
import { contractText } from '../../data/agreement/texts'
import { isPhone, smsCode } from '../../data/members'
import { now } from '../../dates'

/** The contract service answers with code 0 where the others use 200. */
const done = (context: Context, data: unknown = null) => context.json({ code: 0, msg: '', data })

/**
 * Both numbers must match the same contract. A missing one becomes NaN and finds nothing.
 */
async function contractNamed(context: Context) {
  const { contractId, recordId } = await formOf(context)
  return contracts.find(
    (one) => one.contractId === Number(contractId) && one.recordId === Number(recordId),
  )
}

/**
 * Numbers that were sent a code and have not confirmed it yet. The type admits undefined so that a
 * form without `mobile` can be looked up; it is never found.
 */
const phonesWithCode = new Set<string | undefined>()

export default new Hono()
  .get(
    '/api-pro/school/member/getSignContract',
    forMember((context, { userId }) =>
      ok(
        context,
        contractsOf(userId, 'waiting').filter(({ isPressing }) => isPressing),
      ),
    ),
  )
  .post('/prod-api/crm/crmContract/getSignInfo', async (context) => {
    const contract = await contractNamed(context)
    if (!contract) return refuse(context, 500, '合同不存在或已作废')
    contract.isPressing = true
    return done(context, {
      signContent: contractText(contract),
      signStatus: contract.signTime ? 1 : 0,
    })
  })
  .post('/prod-api/crm/crmContract/sign', async (context) => {
    const contract = await contractNamed(context)
    // `contractNamed` has already read this form, so `formOf` must be able to read the same
    // request twice.
    const { signProof = '' } = await formOf(context)
    if (!contract) return refuse(context, 500, '合同不存在或已作废')
    if (contract.signTime) return refuse(context, 500, '合同已签署，请勿重复签署')
    // A missing picture becomes an empty string and fails here, as does a data address with
    // nothing after the comma.
    if (!/^data:image\/png;base64,[\w+/=]+$/.test(signProof))
      return refuse(context, 500, '签名图片不正确')
    Object.assign(contract, { signProof, signTime: now() })
    return done(context)
  })
  .get('/prod-api/system/sms/sendCode/:mobile{.*}', (context) => {
    const mobile = context.req.param('mobile')
    if (!isPhone(mobile)) return refuse(context, 500, '手机号码不正确')
    phonesWithCode.add(mobile)
    return ok(context)
  })
  .post('/prod-api/system/sms/checkCode', async (context) => {
    const { mobile, code } = await formOf(context)
    if (!phonesWithCode.has(mobile)) return refuse(context, 500, '请先获取验证码')
    if (code !== smsCode) return refuse(context, 500, '验证码不正确')
    // A confirmed number needs a new code next time. After a wrong code it stays in the set, so
    // the member can try again.
    phonesWithCode.delete(mobile)
    return context.json({ code: 200, msg: '验证成功' })
  })
