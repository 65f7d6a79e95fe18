import { onScopeDispose } from 'vue'
import type { ExamConfig } from '@/domain/answering/examConfig'
import { toast } from '@/platform/feedback'
import type { OtherDevices } from '../card/useOtherDevices'

const longestAbsence = 10_000
const warn = () => toast('请勿离开考试')

/**
 * What a timed exam does about a learner who turns to another app. A page of this one that covers
 * the exam, such as the login page, is no leaving, and neither is one that goes on on another device.
 */
export function useLeaveRule(
  { cutScreen, cutScreenNum }: ExamConfig,
  isOnScreen: () => boolean,
  { isElsewhere, renew }: OtherDevices,
  finish: () => void,
) {
  let returns = 0
  let leftAt: number | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  /** The school is asked first: the answers from another device may all be new here. */
  async function unlessElsewhere(step: () => void) {
    await renew()
    if (!isElsewhere.value) step()
  }
  const end = () => void unlessElsewhere(finish)

  function leave() {
    if (!isOnScreen() || isElsewhere.value) return
    leftAt = Date.now()
    if (cutScreen != 2) return
    warn()
    timer = setTimeout(end, longestAbsence)
  }

  function countReturn() {
    if (++returns >= Number(cutScreenNum)) finish()
    else warn()
  }

  function comeBack() {
    clearTimeout(timer)
    if (leftAt === undefined) return
    const absence = Date.now() - leftAt
    leftAt = undefined
    // A phone may have stopped the timer.
    if (cutScreen == 2 && absence >= longestAbsence) end()
    if (cutScreen == 3) void unlessElsewhere(countReturn)
  }

  const turn = () => (document.visibilityState === 'visible' ? comeBack() : leave())
  document.addEventListener('visibilitychange', turn)
  onScopeDispose(() => {
    clearTimeout(timer)
    document.removeEventListener('visibilitychange', turn)
  })
}
