/*
 * Runs the root store's sign-in and organisation actions against a fake service and checks the
 * requests sent, the token left in storage and whether the member stays signed in. A typical test
 * stores a sign-in with `start`, sets the answers with `school` or `answerWith`, starts an action
 * without awaiting it, and lets `vi.runAllTimersAsync` carry it to its end. The answers must be in
 * place before the action sends its first request. Tests in which another window writes to the
 * disk use `startPhone` directly and stay on the real clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createStore, set } from 'idb-keyval'
import { navigateTo } from '@/platform/pages/navigate'
import { getStorage, whenSaved } from '@/platform/storage'
import { waitForRelease } from '@/request/road/hold'
import { request } from '@/request/school/request'
import { requestShop } from '@/request/shop/requestShop'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

/**
 * The 900 ms are there on purpose: they show that a stored moment is cut to whole seconds.
 */
const now = new Date('2026-12-26T08:00:00.900Z')
const second = 1000

const token = '/auth/oauth/token'
const check = '/auth/oauth/check_token'
const organisation = '/api-pro/school/org/getOrgInfo'
const member = '/api-shop/front/user'

const granted = { access_token: 'new', refresh_token: 'next', expires_in: 7200 }
const signedIn = { token: 'old', refresh_token: 'r', userInfo: { userId: 1, orgDeptId: 697 } }

/**
 * A path without an answer gets code 500, so a test lists only the answers it is about.
 */
const school = (answers: Record<string, unknown>) =>
  answerWith(({ path }) => answers[path] ?? { code: 500 })

beforeEach(() => {
  // `start` leaves the fake clock on, and the next phone has to start and save on the real one.
  vi.useRealTimers()
  vi.clearAllMocks()
})

/** Starts with a clock that only the test moves. */
async function start(stored: Record<string, unknown>) {
  const store = await startPhone(stored)
  await whenSaved()
  vi.useFakeTimers({ now })
  return store
}

/**
 * `refresh_token_expires_in` is a moment in milliseconds, not a duration. These two lie one second
 * on either side of `now`: the first is due for renewal, the second is not yet.
 */
const due = { ...signedIn, refresh_token_expires_in: now.getTime() - second }
const fresh = { ...signedIn, refresh_token_expires_in: now.getTime() + second }
/**
 * Without a refresh token this sign-in cannot be renewed, and without an `orgDeptId` a successful
 * check goes on to load the member's record.
 */
const fromLink = { token: 'old', userInfo: { userId: 1, isIdOnly: true } }

// The paths are compared in order. `checkToken` starts the check before the organisation, so a
// valid token gives check, organisation. A due token skips the check, and its renewal first takes
// a lock and reads the disk, so the organisation is asked for before the token. The link's dead
// token ends without a call to the token service, as there is nothing to renew it with.
test.each([
  ['nobody signed in', {}, {}, [organisation], false],
  ['a token that is due', due, { [token]: granted }, [organisation, token, member], true],
  ['a valid token', fresh, { [check]: { active: true } }, [check, organisation], true],
  [
    'a token that was ended',
    fresh,
    { [check]: { active: false }, [token]: { code: 401 } },
    [check, organisation, token],
    false,
  ],
  ['a link’s token', fromLink, { [check]: { active: true } }, [check, organisation, member], true],
  ['a link’s dead token', fromLink, { [check]: { active: false } }, [check, organisation], false],
])('With %s the start asks for what it needs', async (_name, stored, answers, paths, stays) => {
  const store = await start(stored)
  const calls = school(answers)
  // Not awaited, because the action may wait for timers that only the next line runs.
  void store.checkToken()
  await vi.runAllTimersAsync()
  expect(calls.map(({ path }) => path)).toEqual(paths)
  expect(store.isLogin).toBe(stays)
})

test('A sign-in is renewed an hour before it ends, with one request for all', async () => {
  const store = await start(due)
  const calls = school({ [token]: granted })
  void store.refreshToken()
  // Finds `renewing` already set and waits for the same promise, so the refresh token is spent
  // once.
  void store.refreshToken()
  await vi.runAllTimersAsync()
  expect(calls.filter(({ path }) => path === token)).toHaveLength(1)
  expect(calls[0]!.query).toMatchObject({ grant_type: 'refresh_token', refresh_token: 'r' })
  expect(getStorage('token')).toBe('new')
  // Granted at 08:00:00.900 for 7200 seconds, the token ends at 10:00:00. The stored moment is an
  // hour earlier, without the fraction.
  expect(getStorage('refresh_token_expires_in')).toBe(Date.parse('2026-12-26T09:00:00Z'))
})

test('A request that is refused during the check of the sign-in waits for the new one', async () => {
  const store = await start(fresh)
  answerWith(async ({ path, headers }) => {
    if (path === token) return granted
    if (path !== check) return { code: headers.authorization === 'Bearer new' ? 200 : 406 }
    // Keeps the check open for a second, so that the old token is refused with 406 while nobody
    // knows yet whether it is still good.
    await new Promise((resolve) => setTimeout(resolve, second))
    return { active: false }
  })
  void store.checkToken()
  const asked = request('/api-pro/school/course/list')
  await vi.runAllTimersAsync()
  expect(await asked).toEqual({ code: 200 })
  expect(store.isLogin).toBe(true)
})

/**
 * The flag belongs to the returned function and is used up by its first call, so each row needs a
 * `pageThen` of its own.
 */
function pageThen(answer: unknown) {
  let isFirst = true
  return () => (isFirst ? ((isFirst = false), new Response('<html>')) : answer)
}

// Null means signed out, which only a clear refusal may cause. Code 500 in the body of a good
// answer is one, while HTTP status 500 says nothing about the token and keeps it. The page
// followed by a grant shows that one renewal asks a second time.
test.each([
  ['a refusal', null, () => ({ code: 401 })],
  [
    'a refusal by its status',
    null,
    () => Response.json({ error: 'invalid_grant' }, { status: 400 }),
  ],
  ['too many calls', 'old', () => Response.json({ code: 1 }, { status: 429 })],
  ['a refusal under a good status', null, () => ({ code: 500, msg: '刷新令牌无效' })],
  ['a failure of the server', 'old', () => Response.json({ code: 500 }, { status: 500 })],
  ['an error page', 'old', () => new Response('Bad gateway', { status: 502 })],
  ['the sign-in page of a network', 'old', () => new Response('<html>')],
  ['one such page, and then a grant', 'new', pageThen(granted)],
  ['no answer', 'old', () => Promise.reject(new TypeError('Failed to fetch'))],
])('After %s to a refresh the token is %s', async (_name, expected, answer) => {
  const store = await start(due)
  answerWith(answer)
  void store.refreshToken()
  await vi.runAllTimersAsync()
  expect(getStorage('token')).toBe(expected)
  expect(getStorage('is_auth_wait')).toBe(false)
})

test('A renewal that the service could not handle counts for a second, whoever is refused', async () => {
  const store = await start(due)
  let isDown = true
  const outage = { status: 502, headers: { 'retry-after': '30' } }
  const calls = answerWith(({ path, headers }) => {
    if (path === token) return isDown ? new Response('Bad gateway', outage) : granted
    return { code: headers.authorization === 'Bearer new' ? 200 : 406 }
  })
  void store.checkToken()
  await vi.runAllTimersAsync()
  for (const _ of [1, 2, 3]) await request('/api-pro/school/course/list')
  // Both calls belong to the first renewal, which tries twice. If the three refused requests each
  // began their own, there would be eight.
  expect(calls.filter(({ path }) => path === token)).toHaveLength(2)
  // `refreshToken` returns at once while less than 1000 ms have passed since the same token
  // failed, so a full second must go by before a request can renew again.
  await vi.advanceTimersByTimeAsync(second)
  isDown = false
  const asked = request('/api-pro/school/course/list')
  await vi.runAllTimersAsync()
  expect(await asked).toEqual({ code: 200 })
  expect(store.isLogin).toBe(true)
})

test('A member who signs in by a link has their name, and starts with the link’s major', async () => {
  const store = await start({ ...fromLink, lockOrgId: 697 })
  store.followLink('12')
  // The school offers both 11 and 12, so ending with '12' proves that the link wins over the
  // record's major, not that 11 was unknown.
  const record = { userId: 1, nickname: '林小满', orgDeptId: 697, majorId: 11 }
  const majors = [{ code: 'xf', children: [{ value: 11 }, { value: 12 }] }]
  school({
    [check]: { active: true },
    [organisation]: { code: 200, data: { orgDeptId: 697, majors } },
    [member]: { code: 200, data: record },
  })
  void store.checkToken()
  await vi.runAllTimersAsync()
  expect(store).toMatchObject({ userInfo: { nickname: '林小满' }, curMajorId: '12' })
})

// The phone is locked to 697 and shows its branch 706. A member of either stays, and so does one
// whose record names no school. The locked id is stored as a string and the record has a number,
// so the two must match across types.
test.each([
  ['the locked school', 697, true],
  ['the chosen branch', 706, true],
  ['another school', 705, false],
  ['no named school', undefined, true],
])('A member of %s stays or goes', async (_name, orgDeptId, stays) => {
  const store = await start({ ...fresh, lockOrgId: '697', childOrgId: 706, orgDeptId: 706 })
  school({
    [member]: { code: 200, data: { userId: 1, orgDeptId } },
    [organisation]: { code: 200, data: { orgDeptId } },
  })
  void store.getUserInfo()
  await vi.runAllTimersAsync()
  expect(store.isLogin).toBe(stays)
  // When the member goes, the phone falls back from the branch to the locked school.
  expect(store.orgDeptId).toBe(stays ? 706 : '697')
})

const list = '/api-pro/school/course/list'
/**
 * A function, because the body of a `Response` can be read only once.
 */
const unauthorised = () => Response.json({ code: 401 }, { status: 401 })
/**
 * Turns a rejection into a result, so that the test can read `code` either way.
 */
const askShop = () => requestShop.get('cart').catch((reason) => reason)

// In the first row a renewal would be refused and sign the member out, so the kept 'old' token
// shows that none was tried. With a busy token service the call itself fails, but the sign-in
// stays.
test.each([
  ['a call without the token', () => request(list, {}, { noCheckAuth: true }), unauthorised, 'old'],
  ['a call, while the clock says that nothing is due', () => request(list), () => granted, 'new'],
  ['a call to the shop', askShop, () => granted, 'new'],
  [
    'a call, while the token service is busy',
    () => request(list),
    () => Response.json({ code: 429 }, { status: 429 }),
    'old',
  ],
  [
    'the member’s record',
    () =>
      useRootStore()
        .getUserInfo()
        .then(() => request(list)),
    () => granted,
    'new',
  ],
])('A 401 to %s keeps the member in', async (_name, ask, renewal, kept) => {
  const store = await start(fresh)
  answerWith(({ path, headers }) => {
    if (path === token) return renewal()
    return headers.authorization === 'Bearer new' ? { code: 200 } : unauthorised()
  })
  const asked = ask()
  await vi.runAllTimersAsync()
  expect((await asked).code === 200).toBe(kept === 'new')
  expect([store.isLogin, getStorage('token')]).toEqual([true, kept])
  expect(navigateTo).not.toHaveBeenCalled()
})

test.each([10105, 401])('A record refused with %i leaves a renewable sign-in', async (code) => {
  const store = await start(fresh)
  answerWith(({ path, headers }) => {
    if (path === token) return granted
    // Only a request with the new token gets the record, so the nickname proves a renewal and a
    // second request.
    if (headers.authorization !== 'Bearer new') return { code }
    return { code: 200, data: { userId: 1, nickname: '林小满' } }
  })
  void store.getUserInfo()
  await vi.runAllTimersAsync()
  expect(store.userInfo.nickname).toBe('林小满')
})

test('A 401 to the token check leads to a renewal, not out', async () => {
  const store = await start(fresh)
  // `check` turns to `endSignIn` only when the sign-in is not renewable, and this one is.
  school({ [check]: unauthorised(), [token]: granted })
  void store.checkToken()
  await vi.runAllTimersAsync()
  expect([store.isLogin, getStorage('token')]).toEqual([true, 'new'])
})

// With 200 the check calls the token active and the later requests are refused. With 401 the check
// is refused as well.
test.each([
  ['was due', due, 401],
  ['seemed good', fresh, 401],
  ['was ended after its check', fresh, 200],
])(
  'A sign-in that %s ends silently at the start, and only the next tap asks for a new one',
  async (_, stored, code) => {
    const store = await start(stored)
    answerWith(({ path }) => (path === check && code === 200 ? { active: true } : unauthorised()))
    // `checkQuietly` waits for a new tap only if the check leaves no token. In the third row the
    // token passes, so a tap at this point would count, and none is sent.
    void store.checkToken()
    // A finger that scrolls during the check is not asking for anything.
    if (code === 401) dispatchEvent(new Event('pointerdown'))
    const refused = vi.fn()
    void request(list).then(refused)
    // In small steps: on a busy machine, a clock that jumps ends every timeout before an answer is
    // read.
    await until(() => expect(refused).toHaveBeenCalled(), 5)
    expect(store.isLogin).toBe(false)
    expect(navigateTo).not.toHaveBeenCalled()

    dispatchEvent(new Event('pointerdown'))
    await request(list)
    expect(navigateTo).toHaveBeenCalledOnce()
  },
)

/**
 * Writes to the database directly, past this window's own storage, which keeps its old values
 * until it reads the disk again. The names and the JSON form must match what that storage reads.
 */
const inAnotherWindow = async (values: Record<string, unknown>) => {
  for (const [key, value] of Object.entries(values))
    await set(key, JSON.stringify(value), createStore('learner', 'storage'))
}

test.each([
  ['whose record is there', { userId: 2, nickname: '新同学' }],
  ['whose record is still loading', {}],
  ['whose record this window has overwritten', signedIn.userInfo],
])(
  'Another window’s new member, %s, does not get a call of the previous one',
  async (_name, record) => {
    const store = await startPhone(signedIn)
    // This window's own writes must be on disk first, or they could land on top of the other
    // window's.
    await whenSaved()
    const far = Date.now() * 2
    const session = { token: 'theirs', tokenOwner: 2, refresh_token_expires_in: far }
    await inAnotherWindow({ ...session, userInfo: record })
    // The record cannot be loaded, so `uid` can become 2 only through the stored `tokenOwner`,
    // even where the stored record still names member 1.
    const calls = answerWith(({ path }) => (path === member ? { code: 500 } : unauthorised()))
    expect(await request(list, { method: 'POST' })).toMatchObject({ code: 401 })
    // Repeating the POST would send the former member's call with the new member's token.
    expect(calls.filter(({ path }) => path === list)).toHaveLength(1)
    expect(store.uid).toBe(2)
    expect(navigateTo).not.toHaveBeenCalled()
  },
)

test('A renewal by another window is used, not repeated', async () => {
  // The moment in `due` is counted from the fixed `now`, but this test runs on the real clock, for
  // which 1 is long past.
  const store = await startPhone({ ...due, refresh_token_expires_in: 1 })
  await whenSaved()
  const theirs = {
    token: 'theirs',
    refresh_token: 'next',
    refresh_token_expires_in: Date.now() * 2,
  }
  await inAnotherWindow(theirs)
  const calls = school({})
  await store.refreshToken()
  // `renewFromDisk` reads the other window's token first, finds it changed and not due, and
  // returns before asking for a grant.
  expect(calls.map(({ path }) => path)).not.toContain(token)
  expect([store.isLogin, getStorage('token')]).toEqual([true, 'theirs'])
})

test('A member who signs out during a renewal stays signed out', async () => {
  const store = await start(due)
  answerWith(() => {
    // Signs out while the grant is on its way. The stored refresh token then differs from the one
    // used, and `renewFromDisk` drops the answer.
    store.clearUserInfo()
    return granted
  })
  void store.refreshToken()
  await vi.runAllTimersAsync()
  expect(getStorage('token')).toBe(null)
})

test.each([
  ['refreshToken', 'a waiting call', () => request(list)],
  ['getOrgInfo', 'a waiting call', () => request(list)],
  ['getOrgInfo', 'a page that waited by itself', () => waitForRelease().then(() => request(list))],
] as const)(
  'An unanswered %s gets two tries of ten seconds, and then %s soon fails',
  async (action, _who, ask) => {
    const store = await start(due)
    // The fake service rejects at once, so the limits show only in what is passed to
    // `AbortSignal.timeout`.
    const limits = vi.spyOn(AbortSignal, 'timeout')
    answerWith(() => Promise.reject(new DOMException('Too late', 'TimeoutError')))
    void store[action]()
    const asked = ask()
    await vi.runAllTimersAsync()
    expect(await asked).toMatchObject({ code: 'fail', msg: '网络异常请重试！' })
    // The first two belong to the action. It then releases the held requests with 'silence', and
    // the waiting call gets a single try of three seconds.
    expect(limits.mock.calls.flat()).toEqual([10_000, 10_000, 3000])
    limits.mockRestore()
  },
)
