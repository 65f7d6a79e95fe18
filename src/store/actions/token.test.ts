import { beforeEach, expect, test, vi } from 'vitest'
import { getStorage } from '@/platform/storage'
import { request } from '@/request/school'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const now = new Date('2026-12-26T08:00:00.900Z')
const second = 1000

const token = '/auth/oauth/token'
const check = '/auth/oauth/check_token'
const organisation = '/api-pro/school/org/getOrgInfo'
const member = '/api-shop/front/user'

const granted = { access_token: 'new', refresh_token: 'next', expires_in: 7200 }
const signedIn = { token: 'old', refresh_token: 'r', userInfo: { userId: 1, orgDeptId: 697 } }

const school = (answers: Record<string, unknown>) =>
  answerWith(({ path }) => answers[path] ?? { code: 500 })

beforeEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

/** Starts with a clock that only the test moves. */
async function start(stored: Record<string, unknown>) {
  const store = await startPhone(stored)
  vi.useFakeTimers({ now })
  return store
}

const due = { ...signedIn, refresh_token_expires_in: now.getTime() - second }
const fresh = { ...signedIn, refresh_token_expires_in: now.getTime() + second }
const fromLink = { token: 'old', userInfo: { userId: 1 } }

test.each([
  ['nobody signed in', {}, {}, [organisation], false],
  ['a token that is due', due, { [token]: granted }, [token, organisation, member], true],
  ['a valid token', fresh, { [check]: { active: true } }, [check, organisation], true],
  [
    'a token that was ended',
    fresh,
    { [check]: { active: false }, [token]: { code: 401 } },
    [check, token, organisation],
    false,
  ],
  ['a link’s token', fromLink, { [check]: { active: true } }, [check, member, organisation], true],
  ['a link’s dead token', fromLink, { [check]: { active: false } }, [check, organisation], false],
])('With %s the start asks for what it needs', async (_name, stored, answers, paths, stays) => {
  const store = await start(stored)
  const calls = school(answers)
  void store.checkToken()
  await vi.runAllTimersAsync()
  expect(calls.map(({ path }) => path)).toEqual(paths)
  expect(store.isLogin).toBe(stays)
})

test('A renewed sign-in is due an hour before it ends, and one refresh serves all', async () => {
  const store = await start(due)
  const calls = school({ [token]: granted })
  void store.refreshToken()
  void store.refreshToken()
  await vi.runAllTimersAsync()
  expect(calls.filter(({ path }) => path === token)).toHaveLength(1)
  expect(calls[0]!.query).toMatchObject({ grant_type: 'refresh_token', refresh_token: 'r' })
  expect(getStorage('token')).toBe('new')
  expect(getStorage('refresh_token_expires_in')).toBe(Date.parse('2026-12-26T09:00:00Z'))
})

test('What is refused while the sign-in is being checked waits for the new one', async () => {
  const store = await start(fresh)
  answerWith(async ({ path, headers }) => {
    if (path === token) return granted
    if (path !== check) return { code: headers.authorization === 'Bearer new' ? 200 : 406 }
    await new Promise((resolve) => setTimeout(resolve, second))
    return { active: false }
  })
  void store.checkToken()
  const asked = request('/api-pro/school/course/list')
  await vi.runAllTimersAsync()
  expect(await asked).toEqual({ code: 200 })
  expect(store.isLogin).toBe(true)
})

test.each([
  ['a refusal', null, () => ({ code: 401 })],
  ['an error page', 'old', () => new Response('Bad gateway', { status: 502 })],
  ['the sign-in page of a network', 'old', () => new Response('<html>')],
  ['no answer', 'old', () => Promise.reject(new TypeError('Failed to fetch'))],
])('After %s to a refresh the token is %s', async (_name, expected, answer) => {
  const store = await start(due)
  answerWith(answer)
  await store.refreshToken()
  expect(getStorage('token')).toBe(expected)
  expect(getStorage('is_auth_wait')).toBe(false)
})

test('A renewal that the service could not serve is made up for by the next call', async () => {
  const store = await start(due)
  let isDown = true
  answerWith(({ path, headers }) => {
    if (path === token) return isDown ? new Response('Bad gateway', { status: 502 }) : granted
    return { code: headers.authorization === 'Bearer new' ? 200 : 406 }
  })
  void store.checkToken()
  await vi.runAllTimersAsync()
  isDown = false
  const asked = request('/api-pro/school/course/list')
  await vi.runAllTimersAsync()
  expect(await asked).toEqual({ code: 200 })
  expect(store.isLogin).toBe(true)
})

test('Whom a link has signed in is known by name and begins with the link’s major', async () => {
  const store = await start({ ...fromLink, lockOrgId: 697 })
  store.setShareMajorId('12')
  const record = { userId: 1, nickname: '林小满', orgDeptId: 697, majorId: 11 }
  school({ [check]: { active: true }, [member]: { code: 200, data: record } })
  void store.checkToken()
  await vi.runAllTimersAsync()
  expect(store).toMatchObject({ userInfo: { nickname: '林小满' }, curMajorId: '12' })
})

test.each([
  ['the locked school', 697, true],
  ['the chosen branch', 706, true],
  ['another school', 705, false],
])('A member of %s stays or goes', async (_name, orgDeptId, stays) => {
  const store = await start({ ...fresh, lockOrgId: '697', childOrgId: 706, orgDeptId: 706 })
  school({ [member]: { code: 200, data: { userId: 1, orgDeptId } } })
  void store.getUserInfo()
  await vi.runAllTimersAsync()
  expect(store.isLogin).toBe(stays)
  expect(store.orgDeptId).toBe(stays ? 706 : '697')
})
