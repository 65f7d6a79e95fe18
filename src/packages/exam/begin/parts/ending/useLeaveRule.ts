import { onScopeDispose, watch } from 'vue'
import type { ExamConfig } from '@/domain/answering/examConfig'
import { useAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { keepScreenOn } from '@/platform/screen/keepScreenOn'
import { useTimer } from '@/util/useTimer'
import type { OtherDevices } from '../card/useOtherDevices'

const longestAbsence = 10_000
const warn = () => toast('请勿离开考试')

/**
 * What a timed exam does if the learner switches to another app. Opening a page of this app over
 * the exam, such as the login page, does not count as leaving. Neither does continuing the exam on
 * another device.
 */
export function useLeaveRule(
  { cutScreen, cutScreenNum }: ExamConfig,
  isOnScreen: () => boolean,
  { isElsewhere, renew }: OtherDevices,
  finish: () => void,
) {
  const isForbidden = cutScreen == 2
  const isCounted = cutScreen == 3
  const tooMany = isForbidden ? 1 : Number(cutScreenNum)
  let leavings = 0
  /** Leavings that the school has not confirmed yet. */
  let inDoubt = 0
  let leftAt: number | undefined
  const timer = useTimer()

  // Otherwise the phone locks itself while the learner calculates on paper, which counts as leaving.
  const staysOn = () => (isForbidden || isCounted) && isOnScreen()
  watch(staysOn, (isOn, _, onEnd) => isOn && onEnd(keepScreenOn()), { immediate: true })

  /**
   * Decides nothing without the school's answer, because the exam may be continuing on another
   * device.
   */
  async function judge() {
    if (inDoubt === 0 || !(await renew())) return
    if (!isElsewhere.value) leavings += inDoubt
    inDoubt = 0
    if (leavings >= tooMany) finish()
  }
  // An answer from here has arrived, so the network is back.
  useAppEvent('answerTaken', () => void judge())

  async function countLeaving() {
    inDoubt++
    await judge()
    if (leavings < tooMany && !isElsewhere.value) warn()
  }

  function leave() {
    if (!isOnScreen() || isElsewhere.value) return
    leftAt = Date.now()
    if (!isForbidden) return
    warn()
    timer.start(longestAbsence, countLeaving)
  }

  function comeBack() {
    timer.cancel()
    if (leftAt === undefined) return
    const absence = Date.now() - leftAt
    leftAt = undefined
    // The phone may have stopped the timer, so check the time as well.
    if (isCounted || (isForbidden && absence >= longestAbsence)) void countLeaving()
    // The first warning has shown behind the other app.
    else if (isForbidden) warn()
  }

  const turn = () => (document.visibilityState === 'visible' ? comeBack() : leave())
  document.addEventListener('visibilitychange', turn)
  onScopeDispose(() => document.removeEventListener('visibilitychange', turn))
}
