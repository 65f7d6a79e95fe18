import { expect, test, vi } from 'vitest'
import { getStorage } from '@/platform/storage'
import type { OpenPage } from '@/platform/pages'
import { onOpenPage } from '@tests/unit/openPage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { enter } from './enter'
import { leaveSignInPage } from './signInFromHome'
import { useSignInPage } from './signInPage'

vi.mock('./signInFromHome')

test('Of two overlapping sign-ins, the later one counts and closes the page', async () => {
  const store = await startPhone()
  const page = {} as OpenPage
  const answers: (() => void)[] = []
  answerWith(async ({ headers }) => {
    const userId = Number(headers.authorization?.at(-1))
    if (answers.length < 2) await new Promise<void>((resolve) => answers.push(resolve))
    return { code: 200, data: { userId } }
  })
  const hasEntered = vi.fn()
  const [first, second] = [1, 2].map((id) =>
    enter({ access_token: `token-${id}`, user_id: id }, page, () => hasEntered(id)),
  )
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  answers[0]!()
  await first
  expect(leaveSignInPage).not.toHaveBeenCalled()
  answers[1]!()
  await second
  expect(leaveSignInPage).toHaveBeenCalledOnce()
  expect(hasEntered.mock.calls).toEqual([[2]])
  expect([store.uid, getStorage('token')]).toEqual([2, 'token-2'])
})

test('Who closes the sign-in page before their record has come stays signed out', async () => {
  const store = await startPhone()
  let answer = () => {}
  const calls = answerWith(async () => {
    await new Promise<void>((resolve) => (answer = resolve))
    return { code: 200, data: { userId: 1 } }
  })
  const { close } = await onOpenPage(useSignInPage)
  const entering = enter({ access_token: 'token', user_id: 1 }, {} as OpenPage)
  await vi.waitFor(() => expect(calls).toHaveLength(1))
  await close()
  answer()
  await entering
  expect([store.isLogin, getStorage('token')]).toEqual([false, null])
})
