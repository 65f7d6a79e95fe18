import { computed, ref, watch } from 'vue'
import { paperSubmit } from '@/domain/answering/api'
import { finishAgain, finishTaken, isRefusal } from '@/domain/answering/owed/finish'
import { aboutAttempt, hasFinish, owedSubmit } from '@/domain/answering/owed/owedCalls'
import type { PaperSubmit } from '@/domain/answering/types'
import { useAppEvent } from '@/platform/events'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { silent } from '@/request/calls'
import { isGood } from '@/request/failure'
import { owe, sendOwed, stillOwed } from '@/request/owed'
import { tellFailure } from '@/request/tellFailure'
import type { Id } from '@/store/types'
import { within } from '@/util/within'
import type { Ending } from './submitRecord'
import type { OpenCard } from '@/packages/exam/begin/parts/card/useCard'

const longestWait = 5000
const sentOnce = { ...silent, once: true }

/**
 * Clock, leave rules and taps can each end an attempt. One submit goes at a time, none before the
 * card has come, which would score 0 of 0, and none after the service has taken a finish.
 */
export function useSubmits(
  answerId: Id,
  { isLoaded, isFinishOwed, loadData }: OpenCard,
  recordOf: (ending: Ending) => PaperSubmit,
) {
  const about = aboutAttempt(answerId)
  const isBusy = ref(false)
  const isDecided = ref(false)
  const isFinished = ref(false)
  let wasUnheard = false

  useAppEvent('attemptFinished', (id) => (isFinished.value ||= id == answerId))

  async function alone<Outcome>(wait: string, step: () => Promise<Outcome>) {
    if (isBusy.value || isFinished.value || !isLoaded.value) return undefined
    isBusy.value = true
    showLoadingMask(wait)
    try {
      return await step()
    } finally {
      isBusy.value = false
      hideLoadingMask()
    }
  }

  /** The learner hands the paper in, and stays when that does not work. */
  const finish = (ending: Ending) =>
    alone('正在交卷', async () => {
      const submit = recordOf(ending)
      if (!(await sendOwed(about))) return toast('答案还未提交，请检查网络后重试')
      if (isFinished.value) return
      if (isFinishOwed.value && !hasFinish(await stillOwed(about))) return finishTaken(answerId)

      const answer = await (wasUnheard ? finishAgain : paperSubmit)(submit, sentOnce)
      if (isGood(answer)) return finishTaken(answerId)
      wasUnheard ||= !isRefusal(answer)
      tellFailure(answer)
    })

  /** False when the learner has to stay. Without an answer the save is owed, and they may go. */
  const save = async () =>
    !!(await alone('正在保存', async () => {
      const saved = owe(owedSubmit(recordOf('save')))
      const answer = await within(longestWait, saved).catch(() => undefined)
      if (!answer || isGood(answer)) return true
      // What is owed tells a refusal only once, and this tap must not be left without a word.
      tellFailure(answer)
      return false
    }))

  /** The clock or a rule ends the attempt, whether the service can hear of it now or not. */
  function decide() {
    isDecided.value = true
    loadData()
  }

  async function oweFinish() {
    isFinishOwed.value = true
    const submit = recordOf('finish')
    const answer = await owe(owedSubmit(submit))
    if (answer && isRefusal(answer) && wasUnheard && isGood(await finishAgain(submit, sentOnce)))
      await finishTaken(answerId)
  }
  const isDue = () =>
    isDecided.value && isLoaded.value && !isBusy.value && !isFinishOwed.value && !isFinished.value
  watch(isDue, (due) => due && oweFinish(), { flush: 'sync' })

  /** Nothing can be answered any more. */
  const isOver = computed(() => isDecided.value || isFinishOwed.value || isFinished.value)
  return { isBusy, isOver, isFinished, finish, save, decide }
}

export type Submits = ReturnType<typeof useSubmits>
