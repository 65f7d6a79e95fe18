import { config } from '@/config'
import { httpRequest } from '@/platform/http'
import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { request, type RequestFlags } from '@/request/school'
import { getServerUrl } from '@/request/serverAddress'

/** Answer of the token service: a grant, or a refusal with `code` and `msg`. */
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

/** The refresh grant. Rejects when the service did not answer or is itself out of order. */
export async function refreshGrant(): Promise<TokenAnswer> {
  const answer = await httpRequest<TokenAnswer>({
    url: getServerUrl() + tokenPath,
    data: {
      ...client,
      grant_type: 'refresh_token',
      token: getStorage('token'),
      refresh_token: getStorage('refresh_token'),
    },
  })
  // Neither an error page nor a network's own sign-in page refuses the learner.
  if (answer.statusCode >= 500 || typeof answer.data !== 'object')
    throw new Error(`The token service answered ${answer.statusCode}`)
  return answer.data
}

/** Whether the token service still knows a token. */
export const checkToken = (data: { token: string }, flags?: RequestFlags) =>
  request('/auth/oauth/check_token', { data }, flags) as Promise<{ active?: boolean }>

const refreshAhead = 3600

/** Keeps a granted sign-in. It is renewed an hour before it ends. */
export function keepSession(granted: TokenAnswer) {
  const now = Math.floor(Date.now() / 1000)
  const lifetime = Number(granted.expires_in ?? 0)
  setStorage('token', granted.access_token)
  setStorage('refresh_token', granted.refresh_token)
  setStorage('expires_in', granted.expires_in)
  setStorage('refresh_token_expires_in', (now + lifetime - refreshAhead) * 1000)
}
