/*
 * Sends requests through `request` to a faked service and checks what arrives there, what the
 * caller gets back and what the learner sees. `answerWith` sets the answer and returns the list of
 * calls, which grows as attempts arrive, so its length shows the retries. Time is faked as well: a
 * call that has to pause goes on only when the test advances the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { navigateTo } from '@/platform/pages/navigate'
import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { pause } from '@/util/pause'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { holdRequests } from '../road/hold'
import { isUnheard } from '../outcome/failure'
import { request } from './request'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const path = '/api-pro/some/thing'
const status = (code: number) => () => new Response('{}', { status: code })
const silence = () => {
  throw new TypeError('Failed to fetch')
}

// The order matters: the phone starts on real timers, since a timer awaited under fake ones would
// not fire by itself.
beforeEach(async () => {
  vi.useRealTimers()
  vi.clearAllMocks()
  await startPhone({ orgDeptId: 697, curMajorId: '', token: 'secret' })
  vi.useFakeTimers()
})

// The stored 697 replaces the caller's 1, and even the empty major replaces 2, since only null and
// undefined count as having no value.
test('Every call carries the stored school and major, and only what has a value', async () => {
  const [call] = await sent({ data: { orgDeptId: 1, specialtyId: 2, a: null, b: '', c: 0 } })
  expect(call!.query).toEqual({ orgDeptId: '697', specialtyId: '', b: '', c: '0' })
})

const defaults = {
  'content-type': 'application/x-www-form-urlencoded',
  multiporttype: '1',
  sitetype: '0',
}
test.each([
  ['the token alone', undefined, {}, { authorization: 'Bearer secret' }],
  ['the caller’s and the token', { a: 1 }, {}, { a: '1', authorization: 'Bearer secret' }],
  ['three of its own without a token', undefined, { noCheckAuth: true }, defaults],
  ['the caller’s alone', { a: 1 }, { noCheckAuth: true }, { a: '1' }],
])('The headers are %s', async (_name, header, flags, expected) => {
  const [call] = await sent({ header }, flags)
  expect(call!.headers).toEqual(expected)
})

test('A body is sent as JSON, or as a form if the header says so', async () => {
  const post = { method: 'post', data: { a: 1 } }
  const [json] = await sent(post)
  expect(json).toMatchObject({ headers: { 'content-type': 'application/json' }, body: { a: 1 } })
  // No header is given here: the defaults that come with `noCheckAuth` already name the form type.
  const [form] = await sent(post, { noCheckAuth: true })
  expect(form!.body).toMatchObject({ a: '1', orgDeptId: '697' })
})

// A network's own page has status 200 but no record as its body, so it is retried like a bad
// status. It counts as an answer, hence the pause of 500 and not 800, although the message is the
// one for no answer.
test.each([
  ['404', status(404), 500, '请求状态码：404'],
  ['502', status(502), 500, expect.stringContaining('服务器内部错误：502|')],
  ['a network’s own page', () => new Response('<html>'), 500, '网络异常请重试！'],
  ['no answer', silence, 800, '网络异常请重试！'],
])('Five times %s end the call', async (_name, answer, pause, msg) => {
  const calls = answerWith(answer)
  const asked = request(path)
  // Five attempts have four pauses between them. With 500 each, calls go out at 0, 500, 1000 and
  // 1500, and the fifth at 2000, so one millisecond earlier there are four.
  await vi.advanceTimersByTimeAsync(4 * pause - 1)
  expect(calls).toHaveLength(4)
  await vi.advanceTimersByTimeAsync(1)
  expect(await asked).toMatchObject({ code: 'fail', msg })
  expect(calls).toHaveLength(5)
  expect(toast).toHaveBeenCalledExactlyOnceWith(msg)
})

test.each([
  ['a single time', 1, { code: 200 }],
  ['twice', 2, { code: 'fail', statusCode: 503 }],
])(
  'A service that names a time to wait %s is asked once more, after a second or more',
  async (_name, refusals, outcome) => {
    const busy = { status: 503, headers: { 'retry-after': '30' } }
    // The list already includes the call being answered: with one refusal, the second call finds a
    // length of 2 and gets the good answer.
    const calls = answerWith(() =>
      calls.length > refusals ? { code: 200 } : Response.json({ code: 503 }, busy),
    )
    const asked = request(path)
    await vi.advanceTimersByTimeAsync(999)
    expect(calls).toHaveLength(1)
    // Together with the 999 before, this makes 3000, the upper end of the random pause. A second
    // plea ends the call at once, well before the usual five attempts.
    await vi.advanceTimersByTimeAsync(2001)
    expect(await asked).toMatchObject(outcome)
    expect(calls).toHaveLength(2)
  },
)

test.each([
  ['HTTP 401', status(401)],
  ['a body that says 406', () => ({ code: 406 })],
])('%s asks for sign-in once, and leaves no loader behind', async (_name, answer) => {
  useRootStore().userInfo = { userId: 1 }
  const calls = answerWith(answer)
  await Promise.all([request(path), request(path)])
  await vi.runAllTimersAsync()
  // One call for each request: a refused sign-in is not retried while the token is unchanged.
  expect(calls).toHaveLength(2)
  expect(navigateTo).toHaveBeenCalledTimes(1)
  expect(useRootStore()).toMatchObject({ isLogin: false, loadding: { isLoadding: false } })
})

test('The loader shows until the slowest of a page’s calls has its answer', async () => {
  const waits = { '/quick': 50, '/slow': 3000, '/next': 500 }
  answerWith(({ path }) => pause(waits[path as keyof typeof waits]).then(() => ({ code: 200 })))
  const isShown = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds)
    return useRootStore().loadding.isLoadding
  }
  for (const path of Object.keys(waits).slice(0, 2)) void request(path)
  // The slow call ends at 3000, yet the loader still shows at 3050. This short delay keeps it from
  // flickering when another request follows at once.
  expect([await isShown(2900), await isShown(150)]).toEqual([true, true])
  void request('/next')
  // The next call runs from 3050 to 3550. The loader is seen at 3450 and must be gone by 3750.
  expect([await isShown(400), await isShown(300)]).toEqual([true, false])
})

test.each([
  ['HTTP 401', status(401)],
  ['a body that says 406', () => ({ code: 406 })],
])('%s is ignored once the sign-in has been renewed', async (_name, refuse) => {
  // The token changes while the call is under way, so the refusal concerns the old one. The second
  // attempt composes its headers anew and carries the renewed token.
  const calls = answerWith(({ headers }) => {
    if (headers.authorization === 'Bearer renewed') return { code: 200 }
    setStorage('token', 'renewed')
    return refuse()
  })
  const asked = request(path)
  await vi.runAllTimersAsync()
  expect(await asked).toEqual({ code: 200 })
  expect(calls).toHaveLength(2)
  expect(navigateTo).not.toHaveBeenCalled()
})

// Open means that the service may have carried the request out. A code in the body does not settle
// it under status 504, which a gateway uses, while HTTP 400 counts as a refusal even without a
// code.
test.each([
  ['no answer', silence, true],
  ['a network’s own page', () => new Response('<html>'), true],
  ['a gateway’s page', () => new Response('<html>', { status: 502 }), true],
  ['a gateway’s code', () => Response.json({ code: 504 }, { status: 504 }), true],
  ['a record without a code', () => ({ error: 'proxy' }), true],
  ['the service’s failure', () => Response.json({ code: 500 }, { status: 500 }), false],
  ['its refusal', () => ({ code: 500, msg: '已领取' }), false],
  ['HTTP 400', status(400), false],
])('After %s the outcome is open: $2', async (_name, answer, isOpen) => {
  answerWith(answer)
  // With `once` the first answer decides, so no retry blurs the outcome.
  expect(isUnheard(await request(path, { method: 'POST' }, { once: true }))).toBe(isOpen)
})

test('A 401 is a failure like any other if the caller says so', async () => {
  const calls = answerWith(status(401))
  const asked = request(path, {}, { noAuth: true })
  await vi.runAllTimersAsync()
  expect(await asked).toMatchObject({ code: 'fail' })
  expect(calls).toHaveLength(5)
  expect(navigateTo).not.toHaveBeenCalled()
})

test('A refusal shows its reason, and the log contains no secrets', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  // The code is a text here, and the comparison with the number 200 is strict, so this counts as a
  // refusal.
  answerWith(() => ({ code: '200', msg: '余额不足' }))
  const secrets = {
    pwd: 'Abc12345',
    code: '202727',
    receiptData: 'MIIT',
    answers: [{ value: '13800138000' }, { value: '43010219900101001X' }],
  }
  expect(await request(path, { data: { id: 1, ...secrets } })).toHaveProperty('code', '200')
  expect(toast).toHaveBeenCalledWith('余额不足')
  // The caller's values precede the stored ones, so `id` comes first in the logged text.
  expect(log.mock.calls.join()).toContain(`${path}{"id":1`)
  for (const secret of ['Abc12345', '202727', '13800138000', '43010219900101001X', 'MIIT'])
    expect(log.mock.calls.join()).not.toContain(secret)
})

test('A request waits until everything that settles the sign-in has ended', async () => {
  const calls = answerWith(() => ({ code: 200 }))
  const [refresh, organisation] = [holdRequests(), holdRequests()]
  const asked = request(path)
  // One of two holds remains, so even a minute later nothing may be sent.
  refresh()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(calls).toHaveLength(0)
  setStorage('token', 'renewed')
  organisation()
  await asked
  // The header is built after the release, so it has the token stored during the wait.
  expect(calls[0]!.headers).toEqual({ authorization: 'Bearer renewed' })
  expect(getStorage('is_auth_wait')).toBe(false)
})

async function sent(...given: [options: object, flags?: object]) {
  const calls = answerWith(() => ({ code: 200 }))
  await request(path, ...given)
  return calls
}
