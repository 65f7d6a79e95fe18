import { noticeTime } from '@/platform/vendors/payment'
import { useTimer } from '@/util/useTimer'

/** From one question to the next, in milliseconds. The last one comes after the `noticeTime`. */
const rhythm = [2000, 3000, 5000, 9000, 16_000, noticeTime - 34_000]

/** Has a page ask by itself, for as long as a vendor may take to tell the shop of a payment. */
export function useAskingOn(isUnsure: () => boolean, ask: () => Promise<unknown>) {
  const timer = useTimer()

  return function askOn(turn = 0) {
    const wait = rhythm[turn]
    if (wait && isUnsure()) timer.start(wait, () => void ask().finally(() => askOn(turn + 1)))
  }
}
