import { config } from '@/config'
import { toast } from '@/platform/feedback'
import { httpRequest } from '@/platform/http'
import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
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

const noAnswer = '请求失败'
const tokenPath = '/auth/oauth/token'
const client = { client_id: 'tavmo_app', client_secret: config.oauthSecret }

/** Signs in. Resolves with the service's answer; rejects with a text when none came. */
export async function login(grant: Record<string, unknown>): Promise<TokenAnswer> {
  const given = Object.fromEntries(
    Object.entries(grant).filter(([, value]) => value !== null && value !== undefined),
  )
  const { data: answer } = await httpRequest<TokenAnswer>({
    url: getServerUrl() + tokenPath,
    data: { ...client, majorId: getStorage('curMajorId'), ...given },
    header: { orgId: getStorage<string>('childOrgId') || getStorage<string>('orgDeptId') || '' },
  }).catch(() => {
    throw noAnswer
  })
  if (typeof answer !== 'object') throw noAnswer

  const saysNothing = !answer.access_token && !answer.msg && !answer.data
  if (answer.code === 500 || saysNothing) {
    toast(answer.msg || '登录失败')
    return answer
  }
  const openId = answer.openId ?? answer.data?.openId
  if (openId) setStorage('openId', openId)
  const store = useRootStore()
  if (answer.org_dept_id && answer.org_dept_id != store.orgDeptId)
    void store.switchOrganisation(answer.org_dept_id)
  return answer
}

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
