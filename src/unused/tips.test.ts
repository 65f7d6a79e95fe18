/*
 * Checks where `Tips` leads after its message. The toast, the page moves and the pause are mocked,
 * so each step can be read from the recorded arguments.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { navigateBack, openPath } from '@/platform/pages'
import { refusal } from '@/request/outcome/failure'
import { Tips } from './tips'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages')
vi.mock('@/util/pause')

beforeEach(() => void vi.resetAllMocks())

const url = '/packages/shop/pages/users/user_money/index'

// For tab 3 the `url` is a number of pages: the text '2' goes back two, and none goes back one.
test.each<[Parameters<typeof Tips>[1], (string | number)[]]>([
  [{ tab: 2, url }, [url, 'push']],
  [{ tab: 3 }, [1]],
  [{ tab: 3, url: '2' }, [2]],
  [{ tab: 4, url }, [url, 'switchTab']],
  [{ tab: 5, url }, [url, 'replace']],
  [{ url }, [url, 'push']],
  [url, [url]],
])('After the message, %o leads on by %o', async (next, step) => {
  await Tips({ title: '保存成功' }, next)
  // Joining both lists shows that only one move was made.
  const steps = [...vi.mocked(openPath).mock.calls, ...vi.mocked(navigateBack).mock.calls]
  expect(steps).toEqual([step])
})

test('Shows the reason for a rejected call', async () => {
  await Tips({ title: refusal('库存不足') })
  expect(vi.mocked(toast).mock.lastCall?.[0]).toBe('库存不足')
})
