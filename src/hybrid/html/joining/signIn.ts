import { get, type Answer, type Fields } from '@/hybrid/shared/service'
import { clientSecret } from '@/hybrid/shared/settings'
import { orgDeptId } from './school'

export type Credentials = { phone: string; code: string } | { userName: string; password: string }

interface Purpose {
  ownerUserId: string
  /** The key of the WeChat account to bind. */
  key?: string
  /** The message to the visitor if no answer comes. */
  failure: string
}

/**
 * Returns whether the token service accepts the sign-in, and says why if it does not. The page does
 * not store the tokens. The service requires the secret and the password in the address, so that
 * must never be logged.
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
