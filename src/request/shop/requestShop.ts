import { httpRequest } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import { followsSilence, isHeld, waitForRelease } from '../road/hold'
import { noAnswer, refusal } from '../outcome/failure'
import { isOwnWord } from '../road/ownWord'
import { lastChance } from '../road/patience'
import { getServerUrl } from '../road/serverAddress'
import { asMember } from '../signIn/asMember'
import { bearer, presentMember } from '../signIn/presentMember'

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

const refusals: Record<string, string> = {
  500: '系统异常',
  400: '参数校验失败',
  404: '没有找到相关数据',
  403: '没有相关权限',
}

/** The headers that name the member and the school. */
export const shopHeader = ({ noAuth }: ShopFlags = {}) => ({
  ...(!noAuth && bearer()),
  orgId: getStorage<string | number>('orgDeptId') ?? '',
})

/** Returns a good answer, and otherwise throws the `Failure`. */
export function accepted<Data>(body: ShopAnswer<Data>): ShopAnswer<Data> {
  if (body?.code == 200) return body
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
    const mustWait = isHeld()
    // Even the shortest `await` would delay the request until after the page has been drawn.
    if (mustWait) await waitForRelease()

    const ask = () =>
      httpRequest<ShopAnswer<Data>>({
        url: `${server}/api-shop/front/${url}`,
        method,
        data,
        header: {
          'content-type': type,
          ...shopHeader({ noAuth }),
          ...(mustWait && { siteType: 0 }),
        },
        timeout: method === 'get' && followsSilence() ? lastChance : undefined,
      }).catch(() => undefined)

    const answer = await asMember(ask, {
      caller,
      isAnonymous: noAuth,
      takesRefusal: noVerify,
    })
    log.info(url, answer?.data?.code)
    if (!answer || !isOwnWord(answer)) throw noAnswer
    return noVerify ? answer.data : accepted(answer.data)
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
