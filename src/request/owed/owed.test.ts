/*
 * Exercises the list of pending requests on a simulated phone, with a scripted function in place
 * of the service. Two local rules replace the app's: one path adds up its data and can ask what
 * arrived, the other has only a probe. Tests store requests, change the service, member,
 * connection or clock, and then check which bodies went out and what is still stored. The phone,
 * the service and the call log are set anew before each test, while the fake clock runs on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { toast } from '@/platform/feedback'
import { openStorage, setStorage, whenSaved } from '@/platform/storage'
import { goodAnswer } from '../outcome/failure'
import { request } from '../school/request'
import {
  dropOwed,
  owe,
  owedDraft,
  pauseOwed,
  sendAllOwed,
  sendOwed,
  sendPieces,
  stillOwed,
} from '.'
import { entryOf, keepEntry } from './list'
import type { OwedRule } from './types'

vi.mock('@/platform/feedback')
// A path without a rule here, such as /submit, gets a bare one: it is posted as it stands, is
// never asked about and has no probe.
vi.mock('./rules', () => ({
  ruleOf: (path: string) => [stretches, answers].find((rule) => rule.path === path) ?? { path },
}))

interface Stretch {
  to: number
  seconds: number
}
const stretches: OwedRule<Stretch> = {
  path: '/stretch',
  merge: (older, newer) => ({ to: newer.to, seconds: older.seconds + newer.seconds }),
  async arrived({ to }, flags) {
    const answer = await goodAnswer(request<number>('/position', {}, flags))
    // A position of 10 after stretch(10, 10) proves that the lost call counted, so its entry is
    // removed unsent. Undefined means that it has not arrived.
    return answer.data === to ? answer : undefined
  },
}
const answers: OwedRule = {
  path: '/answer',
  probe: (flags) => goodAnswer(request('/news', {}, flags)),
}
const stretch = (to: number, seconds: number) => ({
  path: '/stretch',
  data: { to, seconds },
  about: 'course/1/5',
})
const answer = (question: number, text: string) => ({
  path: '/answer',
  data: { text },
  about: `attempt/7/${question}`,
})

const good = () => ({ code: 200 })
/**
 * This leaves navigator.onLine alone, so an entry that fails this way is stored as one that may
 * have arrived.
 */
const silence = () => Promise.reject(new TypeError('Failed to fetch'))
let service: (call: Call) => unknown
let calls: Call[]
const sent = (path: string) => calls.filter((call) => call.path === path).map(({ body }) => body)

// All tests share one clock, because the timer of the list outlives a test.
vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'setTimeout', 'clearTimeout', 'Date'] })

beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.mocked(toast).mockClear()
  await startPhone({ userInfo: { userId: 1 }, token: 't', orgDeptId: 697, curMajorId: 3 })
  service = good
  // The arrow function reads `service` at every call, so a test can swap it midway. Passing
  // `service` itself would fix it to `good`.
  calls = answerWith((call) => service(call))
})
afterEach(() => vi.unstubAllGlobals())

/** Lets the disk and the service work without moving the clock. */
const soon = (check: () => unknown) => until(check, 1)

test('Requests without a network survive a restart and go out as one, under their own major', async () => {
  service = silence
  expect(await owe(stretch(10, 10))).toBeUndefined()
  await owe(stretch(25, 15))
  await owe(stretch(30, 5))
  await openStorage()
  setStorage('curMajorId', 4)
  expect(await stillOwed('course/1')).toEqual([stretch(30, 30)])
  expect(await stillOwed('course/12')).toEqual([])

  calls.length = 0
  service = good
  await sendAllOwed()
  // The three entries merge to 10 + 15 + 5 = 30 seconds. The major is still 3, because each entry
  // stores its origin when it is made, not when it is sent.
  expect(sent('/stretch')).toEqual([{ to: 30, seconds: 30, orgDeptId: 697, specialtyId: 3 }])
  expect(await stillOwed('course/1')).toEqual([])
})

test('A call whose answer was lost is not counted twice', async () => {
  service = () => new Response('', { status: 502 })
  await owe(stretch(10, 10))
  service = () => ({ code: 200, data: 10 })
  await owe(stretch(25, 15))
  // The position 10 settles the first entry before the second is sent. Without that question both
  // would merge, and 25 seconds would go out after the first 10.
  expect(sent('/stretch').map((body) => body!.seconds)).toEqual([10, 15])
})

test('A request that was sent without a network has not arrived, whatever the service has', async () => {
  // The connection is read before sending and again after the failure, and either reading can put
  // the entry in doubt. The mock therefore has to last until `owe` is done.
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  service = silence
  await owe(stretch(10, 10))
  isOnline.mockRestore()
  calls.length = 0
  service = () => ({ code: 200, data: 10 })
  await sendAllOwed()
  expect(sent('/stretch')).toHaveLength(1)
})

test('A request that a reload has interrupted gets its time to arrive', async () => {
  keepEntry({ ...entryOf(stretch(10, 10)), mayHaveArrived: true, sentAt: Date.now() })
  // Not awaited, because the position is still unknown: as long as the entry is younger than the
  // timeout, the question is repeated every 2000 ms instead of sending again.
  const sending = sendAllOwed()
  await soon(() => expect(sent('/position')).toHaveLength(1))
  service = () => ({ code: 200, data: 10 })
  await until(() => expect(sent('/position')).toHaveLength(2), 100)
  await sending
  expect([sent('/stretch'), await stillOwed('course/1')]).toEqual([[], []])
})

test('One call at a time is sent for a question, and of the waiting ones only the newest', async () => {
  let release = () => {}
  service = () => new Promise((resolve) => (release = () => resolve(good())))
  const first = owe(answer(1, 'A'))
  // `release` does nothing until the service has received the call, so the test must not go on
  // before that.
  await soon(() => expect(calls).toHaveLength(1))
  const later = [owe(answer(1, 'B')), owe(answer(1, 'C'))]
  service = good
  await owe(answer(2, 'other'))
  release()
  // B is never sent, yet its caller gets an answer: the answer to a merged request is handed to
  // the callers of all entries in it.
  expect(await Promise.all([first, ...later])).toEqual([good(), good(), good()])
  expect(sent('/answer').map((body) => body!.text)).toEqual(['A', 'other', 'C'])
})

test('A submit waits until the answers were taken or refused', async () => {
  service = ({ path }) => (path === '/submit' ? good() : silence())
  await owe(answer(1, 'A'))
  await owe({ path: '/submit', data: {}, about: 'attempt/7' })
  expect(await sendOwed('attempt/7')).toBe(false)
  expect(sent('/submit')).toEqual([])

  // A code 500 in the body with a message is a refusal, not a fault. It ranks below "waits", so
  // the submit may follow.
  service = ({ path }) => (path === '/answer' ? { code: 500, msg: '题目不存在' } : good())
  expect(await sendOwed('attempt/7')).toBe(true)
  expect(sent('/submit')).toHaveLength(1)
})

// The probe on /news still succeeds in these cases, so the blame falls on the one answer. After
// three faults in a row, the submit goes ahead.
test.each([
  ['breaks down', () => new Response('', { status: 500 })],
  ['falls silent', silence],
  ['is hidden by a gateway', () => new Response('<html>', { status: 403 })],
])('A submit does not wait for an answer on which the service %s each time', async (_, choke) => {
  service = ({ path, body }) => (path === '/answer' && body!.text === 'poison' ? choke() : good())
  await owe(answer(1, 'poison'))
  await owe(answer(2, 'A'))
  // Awaiting this here would hang, since the pauses between the tries need the fake clock to move.
  const submitting = owe({ path: '/submit', data: {}, about: 'attempt/7' })
  await until(() => expect(sent('/submit')).toHaveLength(1), 100)
  expect(await submitting).toEqual(good())
  // On a busy machine, the list's own timer may add a try.
  const tries = sent('/answer').filter((body) => body!.text === 'poison')
  // One try comes from `owe` itself and three from the submit that insists on its pieces.
  expect(tries.length).toBeGreaterThanOrEqual(4)
  expect(await stillOwed('attempt/7')).toMatchObject([{ data: { text: 'poison' } }])

  // From now on it blocks nothing, however long another attempt takes.
  let release = () => {}
  service = () => new Promise((resolve) => (release = () => resolve(good())))
  const pieces = sendPieces('attempt/7')
  await soon(() => expect(sent('/answer')).toHaveLength(6))
  vi.advanceTimersByTime(5000)
  // True although the attempt still hangs, because an entry with three faults counts as given up.
  expect(await pieces).toBe(true)
  release()
})

test.each([{ status: 429 }, { status: 503, headers: { 'retry-after': '30' } }])(
  'A submit waits for an answer while a gateway asks for patience with %j',
  async (patience) => {
    // Built anew for each call, because the body of a Response can be read only once.
    const busy = () => new Response('<html>', patience)
    service = ({ path }) => (path === '/answer' ? busy() : good())
    await owe(answer(1, 'A'))
    expect(await sendPieces('attempt/7')).toBe(false)
  },
)

test('A refusal shows once, and the call is retried for a week', async () => {
  service = () => ({ code: 500, msg: '课程已过期' })
  expect(await owe(stretch(10, 10))).toMatchObject({ code: 500 })
  vi.setSystemTime(Date.now() + 6 * 86_400_000)
  await sendAllOwed()
  expect(await stillOwed('course/1')).toHaveLength(1)
  // Six days and one make exactly the week after which a refused entry is removed. The time counts
  // from the first refusal, which later ones do not renew.
  vi.setSystemTime(Date.now() + 86_400_000)
  await sendAllOwed()
  expect(await stillOwed('course/1')).toEqual([])
  expect(vi.mocked(toast).mock.calls).toEqual([['课程已过期']])
})

test('A request that is dropped while it is pending does not come back with its refusal', async () => {
  // The drop is finished before the refusal arrives. Noting the refusal would store the entry
  // again, so `settle` first looks whether it still exists.
  service = async () => (await dropOwed('attempt/7'), { code: 500, msg: '已交卷' })
  await owe(answer(1, 'A'))
  expect(await stillOwed('attempt/7')).toEqual([])
})

test('A call waits for its own member', async () => {
  service = silence
  await owe(answer(1, 'A'))
  service = good
  setStorage('userInfo', { userId: 2 })
  await sendAllOwed()
  expect(sent('/answer')).toHaveLength(1)
  setStorage('userInfo', { userId: 1 })
  await sendAllOwed()
  expect(sent('/answer')).toHaveLength(2)
})

// A pause lasts 15 to 30 seconds, doubled in an outage to less than 60, so a minute outlasts any
// of them.
test.each([
  ['the network returns', () => dispatchEvent(new Event('online'))],
  ['a minute has passed', () => vi.advanceTimersByTime(60_000)],
])('It is tried again when %s', async (_occasion, happen) => {
  service = silence
  await owe(answer(1, 'A'))
  service = good
  happen()
  await soon(async () => expect(await stillOwed('attempt/7')).toEqual([]))
})

test.each([502, 503, 504])(
  'While a gateway answers %i for the service, a few requests ask for all',
  async (status) => {
    service = () => Response.json({ code: status }, { status })
    for (let question = 1; question <= 50; question++) keepEntry(entryOf(answer(question, 'A')))
    await sendAllOwed()
    // Each of the four lanes sends one answer, sees the probe fail too and stops at "silence". The
    // other 46 entries stay untouched.
    expect([sent('/answer').length, sent('/news').length]).toEqual([4, 4])
    service = good
    await sendAllOwed()
    expect(await stillOwed('attempt/7')).toEqual([])
  },
)

test('During a pause nothing is sent, and after it the calls continue by themselves', async () => {
  const goOn = pauseOwed()
  await owe(stretch(10, 10))
  await sendAllOwed()
  expect(calls).toEqual([])
  goOn()
  await soon(async () => expect(await stillOwed('course/1')).toEqual([]))
})

test('A draft is sent only after its window has closed', async () => {
  const draft = owedDraft()
  draft.keep(stretch(1, 1))
  draft.keep(stretch(2, 2))
  // No living window has this name, so the draft counts as pending. Its own thing, course/1/6,
  // keeps it from merging with the draft of this window.
  keepEntry({ ...entryOf({ ...stretch(9, 9), about: 'course/1/6' }), draftOf: 'window-killed' })
  await sendAllOwed()
  await draft.owe(stretch(3, 3))
  await whenSaved()
  expect(sent('/stretch').map((body) => body!.seconds)).toEqual([9, 3])
})

test('No page waits longer than 5 seconds for pending requests', async () => {
  let release = () => {}
  service = () => new Promise((resolve) => (release = () => resolve(good())))
  const owed = owe(answer(1, 'A'))
  await soon(() => expect(calls).toHaveLength(1))
  const waiting = sendOwed('attempt/7')
  vi.advanceTimersByTime(5000)
  expect(await waiting).toBe(false)
  // The time limit ends only the waiting. The call itself goes on, and `owed` resolves once it is
  // answered.
  release()
  await owed
})
