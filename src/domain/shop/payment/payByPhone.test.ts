/*
 * Drives `payByPhone` with a mocked `startPayment` and fake timers, so that each test decides if
 * and when the phone answers. The cases cover giving up on a silent phone, a success reported
 * after that, and a page left before the phone is asked.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { topPage } from '@/platform/pages'
import { isUnheard } from '@/request/outcome/failure'
import { payByPhone } from './payByPhone'
import { startPayment } from './startPayment'

vi.mock('./startPayment')
// The page sits in a `shallowRef` because `payByPhone` watches `isWanted`, and a plain variable
// would not trigger that watcher.
vi.mock('@/platform/pages', async () => {
  const { shallowRef } = await import('vue')
  const top = shallowRef<unknown>('checkout')
  return { topPage: Object.assign(() => top.value, { leave: () => (top.value = 'other') }) }
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(startPayment).mockReset()
})

test.each([
  ['after a while', () => vi.advanceTimersByTimeAsync(60_000)],
  ['once its page was left', async () => void (topPage as never as { leave(): void }).leave()],
])(
  'A payment that the phone does not report is in doubt %s, and can still be reported later',
  async (_, pass) => {
    let answer: (paid?: undefined) => void = () => {}
    vi.mocked(startPayment).mockReturnValue(new Promise((resolve) => (answer = resolve)))
    const late = vi.fn()
    const page = topPage()
    // `catch` turns the rejection into the verdict of `isUnheard`, whereas a payment that resolved
    // would give undefined.
    const outcome = payByPhone(() => page === topPage(), { payType: 'weixin' }, late).catch(
      isUnheard,
    )
    await pass()
    expect(await outcome).toBe(true)
    expect(late).not.toHaveBeenCalled()
    answer()
    // Advancing by zero lets the pending promise callbacks run, and `late` is called in one of
    // them.
    await vi.advanceTimersByTimeAsync(0)
    expect(late).toHaveBeenCalledOnce()
  },
)

test('A buyer who goes back while the doubt is being stored is not asked to pay', async () => {
  // An unheard rejection would make `payOrder` record a doubt about a payment that never started.
  await expect(payByPhone(() => false, { payType: 'weixin' }, vi.fn())).rejects.toSatisfy(
    (reason) => !isUnheard(reason),
  )
  expect(startPayment).not.toHaveBeenCalled()
})
