/*
 * Checks that `leadOn` shows its message, waits, and takes the step only while the given page is
 * still on top. Fake timers replace the real wait, and the mocked `topPage` decides which page is
 * on top.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { toast } from './feedback'
import { leadOn } from './leadOn'
import { topPage, type OpenPage } from './pages'

vi.mock('./feedback')
vi.mock('./pages')

const page = { route: 'here' } as OpenPage
const step = vi.fn()

beforeEach(() => {
  vi.resetAllMocks()
  vi.useFakeTimers()
  vi.mocked(topPage).mockReturnValue(page)
})
afterEach(() => void vi.useRealTimers())

test('Takes the step after the message, and resolves with it', async () => {
  const leading = leadOn(page, '保存成功', step, { icon: 'success' })
  expect(toast).toHaveBeenCalledExactlyOnceWith('保存成功', { icon: 'success' })
  // The default wait is 1500 ms, so the step is still due at 1499.
  await vi.advanceTimersByTimeAsync(1499)
  expect(step).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(step).toHaveBeenCalledOnce()
  await leading
})

test('Closes no second page when the learner has gone back already', async () => {
  void leadOn(page, '保存成功', step)
  // `leadOn` asks for the top page only after the wait, so a change made now counts.
  vi.mocked(topPage).mockReturnValue({ route: 'elsewhere' } as OpenPage)
  await vi.runAllTimersAsync()
  expect(step).not.toHaveBeenCalled()
})

test('Takes the step at once if the service sent no message', async () => {
  await leadOn(page, undefined, step)
  expect(toast).not.toHaveBeenCalled()
  expect(step).toHaveBeenCalledOnce()
})
