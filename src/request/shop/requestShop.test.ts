/*
 * Checks `requestShop` from the call down to the faked service: what goes out as headers and body,
 * which answers resolve, and which `Failure` the others reject with. `answerWith` installs the
 * service's behaviour and returns the calls it has received, while the mocked `navigateTo` shows
 * whether the login page was opened. Tests change the stored token or school midway to see which
 * values a request reads late.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages/navigate'
import { removeStorage, setStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { noAnswer, refusal } from '../outcome/failure'
import { holdRequests } from '../road/hold'
import { requestShop } from './requestShop'
import { resetSignInGuard } from '../signIn/signInGuard'

vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

// The order matters: `startPhone` is awaited on the real clock, since a fake one left by the
// previous test moves only when told to. Clearing the mocks resets their counts but keeps the
// resolving `navigateTo`.
beforeEach(async () => {
  vi.useRealTimers()
  vi.clearAllMocks()
  await startPhone({ orgDeptId: 697, token: 'secret' })
  vi.useFakeTimers()
})

test('A call names the school in its header and keeps its data as it is', async () => {
  const calls = answerWith(() => ({ code: 200 }))
  await requestShop.post('cart', { id: 1 })
  await requestShop.post('cart', { id: 1 }, { noAuth: true }, 'form')
  expect(calls).toMatchObject([
    { path: '/api-shop/front/cart', body: { id: 1 } },
    { body: { id: '1' } },
  ])
  // `toEqual` makes absence count too: `noAuth` drops the authorization but not the school, and no
  // `sitetype` appears because nothing was held back.
  expect(calls.map(({ headers }) => headers)).toEqual([
    { 'content-type': 'application/json', authorization: 'Bearer secret', orgid: '697' },
    { 'content-type': 'application/x-www-form-urlencoded', orgid: '697' },
  ])
})

test('A request that had to wait sends the values that apply by then', async () => {
  const calls = answerWith(() => ({ code: 200 }))
  const release = holdRequests()
  const asked = requestShop.get('user')
  removeStorage('token')
  setStorage('orgDeptId', 705)
  release()
  await vi.advanceTimersByTimeAsync(200)
  await asked
  expect(calls[0]!.headers).toEqual({
    'content-type': 'application/json',
    orgid: '705',
    sitetype: '0',
  })
})

// The message is the body's own `msg`, else the one listed for its code, else '系统错误'. The text
// '400' finds the same entry as the number would.
test.each([
  [{ code: 500, msg: '库存不足' }, refusal('库存不足')],
  [{ code: 500 }, refusal('系统异常')],
  [{ code: '400' }, refusal('参数校验失败')],
  [{ code: 404 }, refusal('没有找到相关数据')],
  [{ code: 403 }, refusal('没有相关权限')],
  // As a text, the code does not ask for a sign-in.
  [{ code: '401' }, refusal('系统错误')],
  // None of these comes from the shop itself, so none is a refusal.
  [new Response('<html>'), noAnswer],
  [new Response('<html>', { status: 502 }), noAnswer],
  [Response.json({ code: 504 }, { status: 504 }), noAnswer],
  [new TypeError('Failed to fetch'), noAnswer],
])('%o rejects with %s', async (answer, failure) => {
  answerWith(() => {
    // Thrown rather than returned, so that the request itself fails, as it does without a network.
    if (answer instanceof Error) throw answer
    return answer
  })
  await expect(requestShop.get('user')).rejects.toEqual(failure)
  expect(navigateTo).not.toHaveBeenCalled()
})

test('The body decides, whatever the status; "noVerify" takes any', async () => {
  answerWith(() => Response.json({ code: '200' }, { status: 500 }))
  expect(await requestShop.get('user')).toEqual({ code: '200' })
  answerWith(() => ({ code: 410000 }))
  expect(await requestShop.get('user', {}, { noVerify: true })).toEqual({ code: 410000 })
})

test('Refused calls open the login page once, until it has been visited', async () => {
  answerWith(() => ({ code: 401 }))
  const ask = () => expect(requestShop.get('user')).rejects.toMatchObject({ kind: 'signedOut' })
  await Promise.all([ask(), ask()])
  await vi.advanceTimersByTimeAsync(5000)
  await ask()
  expect(navigateTo).toHaveBeenCalledTimes(1)
  // Five seconds alone did not reopen the page; only this reset allows the second opening, and the
  // count is cumulative.
  resetSignInGuard()
  await ask()
  expect(navigateTo).toHaveBeenCalledTimes(2)
})

test('A call that is refused after the sign-in was renewed is sent again', async () => {
  answerWith(({ headers }) => {
    if (headers.authorization === 'Bearer renewed') return { code: 200 }
    // The new token is stored before the refusal arrives, so the second attempt reads it and gets
    // the 200.
    setStorage('token', 'renewed')
    return { code: 401 }
  })
  expect(await requestShop.get('user')).toEqual({ code: 200 })
  expect(navigateTo).not.toHaveBeenCalled()
})
