/*
 * Puts a member on a simulated phone, opens the app through a link and checks which token, member
 * and sharer remain. Each sign-in test prepares the phone and the service's answers first, then
 * calls applyLaunch, and lets checkToken settle whether the link's token stays.
 */
import { expect, test } from 'vitest'
import { getStorage } from '@/platform/storage'
import { useShopStore } from '@/store/shop'
import { request } from '@/request/school/request'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { applyLaunch } from './applyLaunch'

const userInfo = { userId: 1, orgDeptId: 697, nickname: '林小满' }
/**
 * Twice the present time lies far ahead, so isRenewalDue stays false for this sign-in.
 */
const far = Date.now() * 2
const renewable = { refresh_token: 'r', refresh_token_expires_in: far }

// The columns are the test name, what is stored besides the member and the token, the tokens the
// service calls active, and the token that must remain.
test.each([
  ['An old message', {}, ['own'], 'own'],
  ['An old message, after a sign-in by password,', renewable, ['own'], 'own'],
  ['A new message, after the own sign-in has ended,', {}, ['link'], 'link'],
  ['A new message, long after a sign-in by password,', { refresh_token: 'r' }, ['link'], 'link'],
])('%s leaves its own member signed in', async (_name, besides, valid, token) => {
  const store = await startPhone({ userInfo, token: 'own', ...besides })
  const calls = answerWith(({ path, query }) =>
    path.endsWith('check_token') ? { active: valid.includes(query.token!) } : { code: 500 },
  )
  // The id is text here and the number 1 in storage. The loose comparison in applyLaunch matches
  // them, so the token is taken over and the member is not cleared.
  applyLaunch({ query: { memberId: '1' }, token: 'link' }, store)
  expect(store.userInfo.nickname).toBe('林小满')
  await store.checkToken()
  expect([store.isLogin, getStorage('token')]).toEqual([true, token])
  // A link may belong to a sign-in at another school, which only the record tells.
  expect(calls.some(({ path }) => path.endsWith('front/user'))).toBe(token === 'link')
})

test.each([
  ['The link of another school ends', { orgDeptId: '702' }, 0],
  ['A reload keeps', {}, '7'],
])('%s the credit of an earlier link’s sharer', async (_name, query, sharer) => {
  sessionStorage.setItem('spread', '7')
  applyLaunch({ query }, await startPhone())
  expect(useShopStore().spread).toBe(sharer)
})

// Taking over "older" stores "own" as the former token. Taking over "old" keeps that entry,
// because nobody has confirmed "older", so restoreToken brings back "own".
test('The former token serves when nobody can say whether that of a link has ended', async () => {
  const store = await startPhone({ userInfo, token: 'own', orgDeptId: 697 })
  answerWith(({ path, headers }) => {
    if (path.endsWith('check_token')) return new Response('', { status: 401 })
    return { code: headers.authorization === 'Bearer own' ? 200 : 401 }
  })
  // The second message finds the first one unanswered.
  for (const token of ['older', 'old']) applyLaunch({ query: { memberId: '1' }, token }, store)
  await store.checkToken()
  expect(await request('/api-pro/thing')).toEqual({ code: 200 })
  expect(store.isLogin).toBe(true)
})
