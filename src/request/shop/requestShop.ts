import { httpRequest } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import { followsSilence, isHeld, waitForRelease } from '../road/hold'
import { failureOf, noAnswer, refusal } from '../outcome/failure'
import { host } from '../road/host'
import { isOwnWord } from '../road/ownWord'
import { lastChance } from '../road/patience'
import { bearer, isForAnother, presentMember, storedToken } from '../signIn/presentMember'
import { afterRefusal } from '../signIn/renewal'
import { getServerUrl } from '../road/serverAddress'
import { mayAskForSignIn } from '../signIn/signInGuard'

const log = logger('request/shop/requestShop')

export interface ShopFlags {
  /** Sends no token. */
  noAuth?: boolean
  /** Resolves whatever the answer's `code` is. */
  noVerify?: boolean
}

export interface ShopAnswer<Data = unknown> {
  code: number | string
  msg?: string
  message?: string
  data: Data
}

type ShopRequest = <Data = unknown>(
  url: string,
  data?: Record<string, unknown>,
  flags?: ShopFlags,
  form?: unknown,
) => Promise<ShopAnswer<Data>>

const json = 'application/json'
const formEncoded = 'application/x-www-form-urlencoded'

const signInCodes: unknown[] = [410000, 410001, 410002, 401]
const asksForSignIn = (body?: ShopAnswer) => signInCodes.includes(body?.code)

const refusals: Record<string, string> = {
  500: '系统异常',
  400: '参数校验失败',
  404: '没有找到相关数据',
  403: '没有相关权限',
}

/**
 * The headers that name the member and the school. Waits while either is being settled. Throws if
 * another member has signed in meanwhile.
 */
export async function shopHeader(caller: string, flags: ShopFlags = {}) {
  if (!isHeld()) return headerNow(caller, flags)
  await waitForRelease()
  return { ...headerNow(caller, flags), siteType: 0 }
}

function headerNow(caller: string, { noAuth }: ShopFlags) {
  if (!noAuth && isForAnother(caller)) throw failureOf({ code: 401 })
  return {
    ...(!noAuth && bearer()),
    orgId: getStorage<string | number>('orgDeptId') ?? '',
  }
}

/** Returns a good answer. Otherwise throws the `Failure`, and asks for a sign-in if needed. */
export function accepted<Data>(body: ShopAnswer<Data>): ShopAnswer<Data> {
  if (body?.code == 200) return body
  if (asksForSignIn(body)) {
    if (mayAskForSignIn()) host.askForSignIn()
    throw failureOf(body)
  }
  throw refusal(body?.msg || refusals[body?.code] || '系统错误')
}

const send =
  (method: string): ShopRequest =>
  async <Data>(
    url: string,
    data: Record<string, unknown> = {},
    { noAuth, noVerify }: ShopFlags = {},
    form?: unknown,
  ) => {
    const caller = presentMember()
    const server = getServerUrl()
    const type = form === undefined || form === null ? json : formEncoded
    let token = ''
    const ask = async () => {
      // Even the shortest `await` would delay the request until after the page has been drawn.
      const origin = isHeld() ? await shopHeader(caller, { noAuth }) : headerNow(caller, { noAuth })
      const header = { 'content-type': type, ...origin }
      token = storedToken()
      const answer = await httpRequest<ShopAnswer<Data>>({
        url: `${server}/api-shop/front/${url}`,
        method,
        data,
        header,
        timeout: method === 'get' && followsSilence() ? lastChance : undefined,
      }).catch(() => {
        throw noAnswer
      })
      log.info(url, answer.data?.code)
      // A request of the last member must not continue in the name of the next. It may have taken
      // effect, though.
      if (!noAuth && isForAnother(caller)) throw failureOf({ code: 401, isUnheard: true })
      if (!isOwnWord(answer)) throw noAnswer
      return answer.data
    }

    const body = await ask()
    if (noVerify) return body
    if (!asksForSignIn(body)) return accepted(body)
    // The request was sent without the member's token, so its refusal says nothing about that
    // token.
    if (noAuth && storedToken()) throw failureOf(body)
    const next = await afterRefusal(token, caller)
    if (next === 'unanswered') throw noAnswer
    if (next === 'left') throw failureOf(body)
    return accepted(next === 'again' ? await ask() : body)
  }

/**
 * Every request to the shop service. Rejects with a `Failure`, shows nothing itself and never
 * retries.
 */
export const requestShop = {
  options: send('options'),
  get: send('get'),
  post: send('post'),
  put: send('put'),
  head: send('head'),
  delete: send('delete'),
  trace: send('trace'),
  connect: send('connect'),
}
