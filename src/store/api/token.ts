import { config } from '@/config'
import type { HttpAnswer } from '@/platform/http'
import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { request } from '@/request/school/request'
import { mayPass } from '@/request/road/patience'
import { isOwnWord } from '@/request/road/ownWord'
import { getServerUrl } from '@/request/road/serverAddress'
import { settlingCall } from '@/request/road/settlingCall'

/** An answer of the token service: a grant, or a refusal with `code` and `msg`. */
export interface TokenAnswer {
  access_token?: string
  refresh_token?: string
  expires_in?: number
  user_id?: Id
  org_dept_id?: Id
  openId?: string
  code?: number
  msg?: string
  data?: { type?: string; key?: string; openId?: string } | null
}

export const tokenPath = '/auth/oauth/token'
export const client = { client_id: 'tavmo_app', client_secret: config.oauthSecret }

/**
 * Asks for a new sign-in with the refresh token. Returns the grant, "refused", or undefined if the
 * service could not say. Rejects if it does not answer.
 */
export async function refreshGrant(): Promise<TokenAnswer | 'refused' | undefined> {
  const answer = await settlingCall<TokenAnswer>({
    url: getServerUrl() + tokenPath,
    data: {
      ...client,
      grant_type: 'refresh_token',
      token: getStorage('token'),
      refresh_token: getStorage('refresh_token'),
    },
  })
  if (answer.data.access_token) return answer.data
  return refusesGrant(answer) ? 'refused' : undefined
}

/**
 * Any answer of the service itself without a grant is a refusal, often `code` 500 with a good
 * status. If it is busy or broken, that says nothing about the learner; nor does the page of a
 * network.
 */
function refusesGrant(answer: HttpAnswer<TokenAnswer>) {
  const { statusCode } = answer
  if (mayPass(statusCode)) return false
  return statusCode === 400 || statusCode === 401 || isOwnWord(answer)
}

/** Whether the token service still accepts a token. Undefined if it does not say. */
export async function checkToken(token: string) {
  const flags = { noLoading: true, noToast: true, noCheckAuth: true, once: true }
  const answer = await request('/auth/oauth/check_token', { data: { token } }, flags)
  return (answer as { active?: boolean }).active
}

const refreshAhead = 3600

/** Stores a new sign-in. It will be renewed an hour before it ends. */
export function keepSession(granted: TokenAnswer) {
  const now = Math.floor(Date.now() / 1000)
  const lifetime = Number(granted.expires_in ?? 0)
  setStorage('token', granted.access_token)
  setStorage('refresh_token', granted.refresh_token)
  // Agreed for this client. Nothing here reads it.
  setStorage('expires_in', granted.expires_in)
  setStorage('refresh_token_expires_in', (now + lifetime - refreshAhead) * 1000)
}
