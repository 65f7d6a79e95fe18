/*
 * Checks the sign-in through the phone's own plugin: when a cached sign-in still counts, which
 * failures are swallowed and which reach the caller, and what the grant sends. `phoneWith` stubs a
 * plugin whose steps all succeed, and a test overrides only the steps that should fail.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { cache } from '@/platform/storage/cache'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { EXPIRES_TIME, LOGIN_STATUS, STATE_R_KEY, USER_INFO } from './checkLogin'
import { routine } from './routine'

const refuses = () => Promise.reject('refused')
const phoneWith = (own = {}) =>
  vi.stubGlobal('phonePlugins', {
    authorisation: {
      settings: async () => ({}),
      providers: async () => ['weixin'],
      signIn: async () => ({ code: 'c' }),
      profile: async () => ({ nickName: '小满' }),
      authorise: async () => {},
      ...own,
    },
  })

// Gives back the real clock, which the first test replaces.
afterEach(() => vi.useRealTimers())

test.each([
  ['ends this second', 'in', 0, true],
  ['ended a second ago', 'in', -1, false],
  ['has no status', '', 60, false],
])('A cached sign-in that %s', async (_name, status, secondsLeft, islogin) => {
  const store = await startPhone()
  phoneWith()
  vi.setSystemTime(1_800_000_000_000)
  cache.set(LOGIN_STATUS, status)
  // The expiry is in seconds and the clock in milliseconds. With 0 seconds left both stand at
  // 1,800,000,000, which still counts; with -1 it is over.
  cache.set(EXPIRES_TIME, 1_800_000_000 + secondsLeft)
  cache.set(USER_INFO, '{"userId":1}')
  expect(await routine.authorize()).toEqual({
    islogin,
    ...(islogin && { userInfo: { userId: 1 } }),
  })
  // A sign-in that no longer counts also takes the cached member with it.
  expect([store.isLogin, Boolean(cache.get(USER_INFO))]).toEqual([islogin, islogin])
})

test.each([
  ['everything works', {}, 'c'],
  ['the settings cannot be asked', { settings: refuses }, undefined],
  ['the sign-in fails', { signIn: refuses }, undefined],
])('Where %s, the profile carries the code %#', async (_name, own, code) => {
  await startPhone()
  phoneWith(own)
  // `toEqual` treats an undefined `code` like a missing one, so these rows expect a profile
  // without it.
  expect((await routine.getUserProfile()).userInfo).toEqual({ nickName: '小满', code })
  expect(cache.get(STATE_R_KEY)).toBe(code ?? '')
})

// Unlike a failed code, a refused profile or permission must reach the caller.
test.each(['getUserProfile', 'authorize'] as const)('%s passes a refusal on', async (step) => {
  await startPhone()
  phoneWith({ profile: refuses, authorise: refuses })
  await expect(routine[step]()).rejects.toBe('refused')
})

test('The grant is the mini-program’s, and the caller’s fields win', async () => {
  await startPhone()
  const calls = answerWith(() => ({ access_token: 't' }))
  await routine.authUserInfo('c', { scope: 'own' })
  expect(calls[0]!.query).toMatchObject({
    client_id: 'tavmo_mini',
    code: 'c',
    spreadPid: '0',
    scope: 'own',
  })
})
