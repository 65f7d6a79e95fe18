/*
 * Checks that `confirmPhone` sends a guest to the login page before it asks the shop for anything.
 */
import { expect, test, vi } from 'vitest'
import { redirectTo } from '@/platform/pages/navigate'
import type { OpenPage } from '@/platform/pages'
import { loginPage } from '@/store/loginPage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { confirmPhone } from './phoneSignIn'

vi.mock('@/platform/pages/navigate', () => ({ redirectTo: vi.fn(async () => {}) }))

test('A phone that a signed-out member wanted to bind gets no account of its own', async () => {
  await startPhone()
  const calls = answerWith(() => ({ code: 200, data: {} }))
  const given = { phone: '13700001111', captcha: '202727' }
  // Nobody is signed in, so `lacksPhone()` is false and the function returns before it uses the
  // page. An empty object is enough here.
  await confirmPhone(given, { isBinding: true, authKey: '', page: {} as OpenPage })
  expect(calls).toEqual([])
  expect(redirectTo).toHaveBeenCalledWith(loginPage)
})
