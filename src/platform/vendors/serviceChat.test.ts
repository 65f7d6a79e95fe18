/*
 * Checks which way `openServiceChat` takes, depending on the build's settings and on
 * `window.phonePlugins`. Both are global, so they are undone after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { toast } from '../feedback'
import { openInSystem } from '../runtime'
import { openServiceChat } from './serviceChat'

vi.mock('../feedback')
vi.mock('../runtime')

const card = { title: '你好', path: '/here' }
const url = 'https://chat.example/kf'

afterEach(() => {
  vi.resetAllMocks()
  vi.unstubAllEnvs()
  delete window.phonePlugins
})

test('A browser opens the link of the build, and nothing without one', () => {
  expect(openServiceChat(card)).toBe(false)
  vi.stubEnv('VITE_SERVICE_CHAT_URL', url)
  expect(openServiceChat(card)).toBe(true)
  expect(vi.mocked(openInSystem).mock.calls).toEqual([[url]])
})

test('A phone opens the chat, and one that does not know the call asks for an update', () => {
  vi.stubEnv('VITE_SERVICE_CHAT_URL', url)
  vi.stubEnv('VITE_SERVICE_CHAT_CORP', 'ww1')
  // Throws at once instead of returning a rejected promise. Only that reaches the `catch` which
  // shows the toast, whereas a rejection would merely be logged.
  const open = vi.fn<() => never>(() => {
    throw new TypeError('not a function')
  })
  window.phonePlugins = { serviceChat: { open } }
  openServiceChat(card)
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ extInfo: { url }, corpId: 'ww1' }))
  expect(toast).toHaveBeenCalledWith('请更新至微信最新版本')
  expect(openInSystem).not.toHaveBeenCalled()
})
