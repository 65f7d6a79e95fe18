/*
 * Runs the same sign-in rules over three ways of calling the services, because all of them have to
 * treat an ended sign-in alike. `roads` holds the calls, `endings` the answers that mean the
 * sign-in has ended, and their product feeds the first two tests. Whether a refresh token is
 * stored decides between renewal and sign-out.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages/navigate'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { directMemberCall } from '../school/directCall'
import { request } from '../school/request'
import { requestShop } from '../shop/requestShop'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const signedIn = { token: 'old', userInfo: { userId: 1 }, orgDeptId: 697 }

const roads = {
  school: () => request('/api-pro/thing', { method: 'POST' }, { once: true }),
  // A rejection becomes a plain value here, so the tests can await each road without catching
  // anything.
  shop: () => requestShop.post('thing').catch((reason) => reason),
  direct: () => directMemberCall('/api-pro/thing', { method: 'POST' }),
}
const endings = {
  'a gateway’s bare 401': () => new Response('Unauthorized', { status: 401 }),
  'a 401 that says null': () => Response.json(null, { status: 401 }),
  406: () => ({ code: 406 }),
  410001: () => ({ code: 410001 }),
  10105: () => ({ code: 10105 }),
}
/**
 * Three roads times five endings give 15 rows. The two names come first because the test titles
 * fill their `%s` in that order.
 */
const everyWay = Object.entries(roads).flatMap(([road, ask]) =>
  Object.entries(endings).map(([ending, refuse]) => [ending, road, ask, refuse] as const),
)

beforeEach(() => void vi.clearAllMocks())

test.each(everyWay)('After %s on the %s road, a renewed sign-in goes on', async (...way) => {
  const [, , ask, refuse] = way
  const store = await startPhone({ ...signedIn, refresh_token: 'r' })
  answerWith(({ path, headers }) => {
    if (path === '/auth/oauth/token') return { access_token: 'new', refresh_token: 's' }
    // The old token is refused, so a 200 proves that the request was sent again with the renewed
    // one.
    return headers.authorization === 'Bearer new' ? { code: 200 } : refuse()
  })
  expect(await ask()).toEqual({ code: 200 })
  expect(store.isLogin).toBe(true)
  expect(navigateTo).not.toHaveBeenCalled()
})

// Otherwise the page below the login page would lead straight back to it.
test.each(everyWay)('After %s on the %s road, one without renewal ends', async (...way) => {
  const [, , ask, refuse] = way
  await startPhone(signedIn)
  const calls = answerWith(refuse)
  await ask()
  expect(useRootStore().isLogin).toBe(false)
  // One call means neither an attempt at renewal nor a second sending.
  expect(calls).toHaveLength(1)
  expect(navigateTo).toHaveBeenCalledOnce()
})

test.each(Object.entries(roads))(
  'A guest refused on the %s road keeps their subject',
  async (...way) => {
    const store = await startPhone({ orgDeptId: 697 })
    store.curSubjectId = 110
    answerWith(() => ({ code: 401 }))
    await way[1]()
    expect(store.curSubjectId).toBe(110)
    expect(navigateTo).toHaveBeenCalledOnce()
  },
)
