import { expect, test, vi } from 'vitest'
import { answerWith } from '@tests/unit/service'
import { startPhone } from '@tests/unit/phone'
import { onOpenPage } from '@tests/unit/openPage'
import { usePage } from '@/platform/pages'
import { signInWithWeChat } from './wechat'

test('A WeChat sign-in tells by which name the phone gets push messages', async () => {
  await startPhone({ cid: 'push-1' })
  window.phonePlugins = { oauth: { wechatCode: async () => 'code' }, push: {} } as never
  const calls = answerWith(() => ({ data: { type: 'register', key: 'new' } }))
  const onNewAccount = vi.fn()
  const { made: page } = await onOpenPage(usePage)
  await signInWithWeChat(page, onNewAccount)
  expect(calls[0]!.query).toMatchObject({ grant_type: 'wechat', code: 'code', cid: 'push-1' })
  expect(onNewAccount).toHaveBeenCalledWith('new')
})
