import { noticeTime } from '@/platform/vendors/payment'
import { useTimer } from '@/util/useTimer'

/**
 * The pauses between questions, in milliseconds. The last question comes after the `noticeTime`.
 */
const rhythm = [2000, 3000, 5000, 9000, 16_000, noticeTime - 34_000]

/**
 * Lets a page repeat a question by itself, for as long as a vendor may take to tell the shop of a
 * payment.
 */
export function useAskingOn(isUnsure: () => boolean, ask: () => Promise<unknown>) {
  const timer = useTimer()

  return function askOn(turn = 0) {
    const wait = rhythm[turn]
    if (wait && isUnsure()) timer.start(wait, () => void ask().finally(() => askOn(turn + 1)))
  }
}
