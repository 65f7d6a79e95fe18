/*
 * Covers a change of member while a request is under way or held back: it must not be repeated in
 * the next member's name, nor lead to a login page nobody needs. The handlers given to
 * `answerWith` switch the member while they answer, which places the change exactly between
 * sending and hearing. The last test switches during a hold instead, before anything has been
 * sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages/navigate'
import { setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { owe } from '../owed'
import { request } from '../school/request'
import { requestShop } from '../shop/requestShop'
import { holdRequests } from '../road/hold'

vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const withdraw = () => requestShop.post('extract/cash', { sum: 10 }).catch((reason) => reason)
const bind = () => requestShop.get('user/spread', {}, { noVerify: true }).catch((reason) => reason)
const save = () => request('/api-pro/some/thing', { method: 'POST' }, { once: true })
const report = () => owe({ path: '/api-pro/some/thing', data: {}, about: 'course/1' })

const roads = [
  ['A deed at the shop', withdraw],
  ['A deed at the school', save],
  ['An owed call', report],
] as const

/** The token arrives first, then the record. */
function signInAnother(hasRecord: boolean) {
  // With an empty record the new token is already stored while its owner is still unknown, so a
  // comparison of user ids alone could not notice the change.
  setStorage('token', 'theirs')
  setStorage('userInfo', hasRecord ? { userId: 2 } : {})
}

beforeEach(async () => {
  vi.clearAllMocks()
  await startPhone({ token: 'own', refresh_token: 'r', userInfo: { userId: 1 }, orgDeptId: 697 })
})

for (const hasRecord of [true, false])
  test.each(roads)(
    `%s is not done to who has signed in since, ${hasRecord ? 'known' : 'or is about to'}`,
    async (_name, act) => {
      const calls = answerWith(() => {
        signInAnother(hasRecord)
        return Response.json({ code: 401 }, { status: 401 })
      })
      await act()
      // The exact list rules out a repeat with 'Bearer theirs' and also a renewal, although a
      // refresh token was stored at the start.
      expect(calls.map(({ headers }) => headers.authorization)).toEqual(['Bearer own'])
      expect(navigateTo).not.toHaveBeenCalled()
    },
  )

test.each(roads)(
  '%s that is refused after a sign-out does not ask for a sign-in',
  async (_name, act) => {
    const calls = answerWith(() => {
      useRootStore().clearUserInfo()
      return Response.json({ code: 401 }, { status: 401 })
    })
    await act()
    expect(calls).toHaveLength(1)
    expect(navigateTo).not.toHaveBeenCalled()
  },
)

// The service has accepted the request here, yet the answer belongs to the previous member. The
// school's result carries `isUnheard`, since the deed may have taken effect; the owed call keeps
// its 200 because it names its member.
test.each([
  ['a question to the shop', () => requestShop.get('user').catch(({ kind }) => kind), 'signedOut'],
  ['a deed at the shop', () => withdraw().then(({ kind }) => kind), 'signedOut'],
  ['a deed at the school', save, expect.objectContaining({ code: 401, isUnheard: true })],
  // Otherwise it would be sent again when its member comes back.
  ['an owed call', report, { code: 200 }],
])('After the next sign-in the answer to %s ends what was begun', async (_name, ask, outcome) => {
  answerWith(() => {
    signInAnother(true)
    return { code: 200 }
  })
  expect(await ask()).toEqual(outcome)
})

test.each([...roads, ['A call that takes any answer of the shop', bind]] as const)(
  '%s that had to wait is dropped when its member signs out',
  async (_name, act) => {
    const calls = answerWith(() => ({ code: 200 }))
    const release = holdRequests()
    // The call has to start before the switch, since it notes its member at the start and compares
    // after the release. Neither `noVerify` nor being owed exempts a call from that comparison
    // before sending.
    const acting = act()
    signInAnother(true)
    release()
    await acting
    expect(calls).toEqual([])
  },
)
