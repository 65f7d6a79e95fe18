/*
 * Checks where `Tips` leads after a message, with toast and navigation mocked and the clock faked.
 * The tests with a follow-up do not await `Tips`, because its promise settles only once
 * `vi.runAllTimers` has ended the wait.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { toast } from './feedback'
import {
  navigateBack,
  navigateTo,
  openPath,
  redirectTo,
  switchTab,
  topPage,
  type OpenPage,
} from './pages'
import { Tips, type FollowUp } from './tips'

vi.mock('./feedback')
vi.mock('./pages')

beforeEach(() => {
  // Resetting also removes the return value of `topPage`, so it is set again afterwards. `here` is
  // declared further down, which works because the hook runs after the whole module has been
  // evaluated.
  vi.resetAllMocks()
  vi.useFakeTimers()
  vi.mocked(topPage).mockReturnValue(here)
})
afterEach(() => void vi.useRealTimers())

const here = { route: 'here' } as OpenPage
const steps = { navigateBack, navigateTo, openPath, redirectTo, switchTab }
const url = '/packages/shop/pages/users/user_money/index'

// With tab 3, `url` is a number of pages: '2' becomes 2, and a missing one becomes 1.
test.each<[FollowUp, keyof typeof steps, string | number]>([
  [{ tab: 2, url }, 'navigateTo', url],
  [{ tab: 3 }, 'navigateBack', 1],
  [{ tab: 3, url: '2' }, 'navigateBack', 2],
  [{ tab: 4, url }, 'switchTab', url],
  [{ tab: 5, url }, 'redirectTo', url],
  [{ url }, 'openPath', url],
  [url, 'openPath', url],
])('After the message, %o leads on with %s', (then, step, target) => {
  void Tips({ title: '保存成功' }, then)
  expect(steps[step]).not.toHaveBeenCalled()
  vi.runAllTimers()
  expect(steps[step]).toHaveBeenCalledExactlyOnceWith(target)
})

test('Closes no second page when the learner has gone back already', () => {
  void Tips({ title: '保存成功' }, { tab: 3 })
  // `Tips` compares pages by identity, so a different object is enough to stop the follow-up.
  vi.mocked(topPage).mockReturnValue({ route: 'elsewhere' } as OpenPage)
  vi.runAllTimers()
  expect(navigateBack).not.toHaveBeenCalled()
})

test.each([
  ['系统异常', '系统异常'],
  [{ kind: 'refused', reason: '库存不足' }, '库存不足'],
  [new Error('拍照失败'), '拍照失败'],
])('Shows what a call was rejected with: %o', (title, text) => {
  void Tips({ title })
  expect(vi.mocked(toast).mock.lastCall?.[0]).toBe(text)
})

test('Leaves it to the login page to ask for a sign-in', () => {
  void Tips({ title: { kind: 'signedOut', reason: '请先登录' } })
  expect(toast).not.toHaveBeenCalled()
})
