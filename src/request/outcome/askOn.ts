import { watch } from 'vue'
import { onPageShow, topPage, usePage } from '@/platform/pages'
import { noticeTime } from '@/platform/vendors/noticeTime'
import { pause } from '@/util/pause'
import { useTimer } from '@/util/useTimer'

/**
 * The pauses between questions, in milliseconds. The last question comes after the `noticeTime`.
 */
const rhythm = [2000, 3000, 4000, 6000, 10_000, 15_000, noticeTime - 39_000]

/** Repeats a question about money that is on its way, whichever page is open. */
export async function askAnywhere(isUnsure: () => boolean, ask: () => Promise<unknown>) {
  for (const wait of rhythm) {
    if (!isUnsure()) return
    await pause(wait)
    await ask().catch(() => {})
  }
}

/** "for hours" means that a page asks only once at each return to it. */
type Unsure = boolean | 'for hours'

/**
 * Lets a page repeat a question by itself, for as long as a vendor may take to tell the shop of a
 * payment.
 */
export function useAskingOn(isUnsure: () => Unsure, ask: () => Promise<unknown>) {
  const timer = useTimer()

  return function askOn(turn = 0) {
    const wait = rhythm[turn]
    const state = isUnsure()
    if (!wait || !state || (state === 'for hours' && turn > 0)) return
    const begin = turn === 0 ? timer.restart : timer.start
    begin(wait, () => void ask().finally(() => askOn(turn + 1)))
  }
}

/** Repeats the question while the page shows, and begins anew at every return to it. */
export function useAskingInSight(isUnsure: () => Unsure, ask: () => Promise<unknown>) {
  const page = usePage()
  const isDue = () => page === topPage() && isUnsure()
  const askOn = useAskingOn(isUnsure, async () => isDue() && ask().catch(() => {}))
  onPageShow(() => askOn())
  watch(isUnsure, (begins) => begins && askOn(), { immediate: true })
}
