/*
 * Signs in through a faked WeChat plugin and token service, once up to a new account and once up
 * to a refusal.
 */
import { expect, test, vi } from 'vitest'
import { answerWith } from '@tests/unit/service'
import { startPhone } from '@tests/unit/phone'
import { onOpenPage } from '@tests/unit/openPage'
import { until } from '@tests/unit/until'
import { usePage } from '@/platform/pages'
import { toast } from '@/platform/feedback'
import { signInWithWeChat } from './wechat'

vi.mock('@/platform/feedback')

test('A WeChat sign-in tells by which name the phone gets push messages', async () => {
  await startPhone({ cid: 'push-1' })
  window.phonePlugins = { oauth: { wechatCode: async () => 'code' }, push: {} } as never
  // After a `register` answer, the sign-in hands the key to `onNewAccount`, here `new`.
  const calls = answerWith(() => ({ data: { type: 'register', key: 'new' } }))
  const onNewAccount = vi.fn()
  const { made: page } = await onOpenPage(usePage)
  await signInWithWeChat(page, onNewAccount)
  expect(calls[0]!.query).toMatchObject({ grant_type: 'wechat', code: 'code', cid: 'push-1' })
  expect(onNewAccount).toHaveBeenCalledWith('new')
})

test('Who may not sign in by WeChat learns why', async () => {
  await startPhone()
  // This replaces the whole plugin object, so the `push` entry from the test above is gone.
  window.phonePlugins = { oauth: { wechatCode: async () => 'code' } } as never
  answerWith(() => ({ code: 500, msg: '该账号已停用' }))
  const { made: page } = await onOpenPage(usePage)
  void signInWithWeChat(page, vi.fn())
  // The sign-in is not awaited, so this waits for the second toast. Only the last text is compared
  // with the service's message.
  await until(() => expect(toast).toHaveBeenCalledTimes(2))
  expect(vi.mocked(toast).mock.lastCall![0]).toBe('该账号已停用')
})
