import { onScopeDispose } from 'vue'
import type { ExamConfig } from '@/domain/answering/examConfig'
import { toast } from '@/platform/feedback'

const longestAbsence = 10_000
const warn = () => toast('请勿离开考试')

/**
 * What a timed exam does about a learner who turns to another app. A page of this one that covers
 * the exam, such as the login page, is no leaving.
 */
export function useLeaveRule(
  { cutScreen, cutScreenNum }: ExamConfig,
  isOnScreen: () => boolean,
  finish: () => void,
) {
  let returns = 0
  let leftAt: number | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function leave() {
    if (!isOnScreen()) return
    leftAt = Date.now()
    if (cutScreen != 2) return
    warn()
    timer = setTimeout(finish, longestAbsence)
  }

  function comeBack() {
    clearTimeout(timer)
    if (leftAt === undefined) return
    const absence = Date.now() - leftAt
    leftAt = undefined
    // A phone may have stopped the timer.
    if (cutScreen == 2 && absence >= longestAbsence) finish()
    if (cutScreen != 3) return
    if (++returns >= Number(cutScreenNum)) finish()
    else warn()
  }

  const turn = () => (document.visibilityState === 'visible' ? comeBack() : leave())
  document.addEventListener('visibilitychange', turn)
  onScopeDispose(() => {
    clearTimeout(timer)
    document.removeEventListener('visibilitychange', turn)
  })
}
