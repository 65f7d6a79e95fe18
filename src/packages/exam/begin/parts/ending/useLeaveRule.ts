import { onScopeDispose } from 'vue'
import type { ExamConfig } from '@/domain/answering/examConfig'
import { toast } from '@/platform/feedback'

const longestAbsence = 10_000
const warn = () => toast('请勿离开考试')

/** What a timed exam does about a learner who leaves the screen. */
export function useLeaveRule({ cutScreen, cutScreenNum }: ExamConfig, finish: () => void) {
  let displays = 0
  let leftAt: number | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  return {
    hidden() {
      if (cutScreen != 2) return
      warn()
      leftAt = Date.now()
      timer = setTimeout(finish, longestAbsence)
    },
    shown() {
      clearTimeout(timer)
      // A phone may have stopped the timer.
      if (leftAt !== undefined && Date.now() - leftAt >= longestAbsence) finish()
      leftAt = undefined
      // The first display counts, but nobody has left yet.
      if (cutScreen != 3 || ++displays === 1) return
      if (displays > Number(cutScreenNum)) finish()
      else warn()
    },
  }
}
