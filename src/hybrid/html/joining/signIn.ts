import { get, type Answer, type Fields } from '@/hybrid/shared/service'
import { clientSecret } from '@/hybrid/shared/settings'
import { orgDeptId } from './school'

export type Credentials = { phone: string; code: string } | { userName: string; password: string }

interface Purpose {
  ownerUserId: string
  /** Of the WeChat account that is to be bound. */
  key?: string
  /** What the visitor is told when no answer comes. */
  failure: string
}

/**
 * Whether the token service lets the visitor in; if not, it says why. The tokens are not kept.
 * The service wants secret and password in the address, which must therefore never be logged.
 */
export async function signIn(credentials: Credentials, { ownerUserId, key, failure }: Purpose) {
  const bySms = 'phone' in credentials
  const binds = key !== undefined
  const fields: Fields = {
    ...credentials,
    client_id: 'tavmo_h5',
    client_secret: clientSecret,
    grant_type: bySms ? 'sms' : 'password',
    identity: 1,
    scope: 'server',
    loginType: bySms ? 1 : 2,
    userType: 'h5',
    ...(binds && { tokenType: '1' }),
    orgDeptId,
    orgId: orgDeptId,
    lockOrgId: orgDeptId,
    ownerUserId,
    ...(binds && { key }),
  }
  const answer: Answer & { access_token?: string } = await get('/auth/oauth/token', fields, {
    orgId: orgDeptId,
  })
  if (!answer.access_token) alert((!answer.failed && answer.msg) || failure)
  return Boolean(answer.access_token)
}
