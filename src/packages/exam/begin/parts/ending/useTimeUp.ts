import { getCurrentScope, watch } from 'vue'
import { lengthenTime } from '@/domain/answering/examTime'
import { getPaperInfo } from '@/domain/answering/paper'
import { goodAnswer } from '@/request/outcome/failure'
import { awaitsSignIn } from '@/request/owed'
import { silent } from '@/request/school/calls'
import { within } from '@/util/within'
import type { Opening } from '../attempt/opening'
import type { OpenCard } from '../card/useCard'
import type { Countdown } from './useCountdown'

const longestWait = 3000

/**
 * Ends an exam when its time is up. A school may have made a timed exam longer for all who sit in
 * it, so this asks first.
 */
export function useTimeUp(
  { answerId, isTimed, option: { paperKnowId: id, timingId } }: Opening,
  { owner }: OpenCard,
  countdown: Countdown,
  finish: () => void,
) {
  async function takeLongerLimit() {
    const asking = goodAnswer(getPaperInfo(id, { timingId, id }, silent))
    const { data } = await within(longestWait, asking)
    const limit = 60 * Number(data?.suggestTime ?? 0)
    lengthenTime(answerId, limit)
    countdown.lengthen(limit)
  }

  const scope = getCurrentScope()!

  async function judge(isUp: boolean) {
    if (!isUp || !scope.active) return
    const begun = Date.now()
    if (isTimed && !awaitsSignIn(owner())) await takeLongerLimit().catch(() => {})
    // The phone has slept during the question, so the school had no time to answer it.
    if (Date.now() - begun > 2 * longestWait) return judge(countdown.isTimeUp.value)
    if (scope.active && countdown.isTimeUp.value) finish()
  }
  watch(countdown.isTimeUp, judge, { immediate: true })
}
