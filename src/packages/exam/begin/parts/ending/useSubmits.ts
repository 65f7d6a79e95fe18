import { computed, ref, watch } from 'vue'
import { paperSubmit } from '@/domain/answering/api'
import { finishTaken, type Finish } from '@/domain/answering/owed/finish'
import { counted } from '@/domain/answering/owed/counted'
import { aboutAttempt, owedSubmit } from '@/domain/answering/owed/owedCalls'
import type { PaperSubmit } from '@/domain/answering/types'
import { useAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { underMask } from '@/platform/underMask'
import { silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { awaitsSignIn, isRefusal, owe, sendPieces } from '@/request/owed'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { within } from '@/util/within'
import type { Ending } from './submitRecord'
import { useFinishDoubt } from './useFinishDoubt'
import type { OpenCard } from '../card/useCard'

const longestWait = 5000
const sentOnce = { ...silent, once: true }
const tellDoubt = () => toast('交卷结果尚未确认，请检查网络')

/**
 * Clock, leave rules and taps can each end an attempt. One submit goes at a time, none before the
 * card has come, which would score 0 of 0, and none after the service has taken a finish.
 */
export function useSubmits(
  attempt: Finish,
  { isLoaded, isFinishOwed, askAgain, loadData, owner }: OpenCard,
  takeTyped: () => void,
  recordOf: (ending: Ending) => PaperSubmit,
) {
  const store = useRootStore()
  const { answerId } = attempt
  const about = aboutAttempt(answerId)
  const { during, findOut, explainsRefusal, isUnsure, isAsking } = useFinishDoubt(attempt, owner)
  const isBusy = ref(false)
  const isDecided = ref(false)
  const isFinished = ref(false)
  /** The service has said no to the last try to hand the paper in. */
  const isRefused = ref(false)

  useAppEvent('attemptFinished', (id) => (isFinished.value ||= id == answerId))

  async function alone<Outcome>(wait: string, step: () => Promise<Outcome>) {
    if (isBusy.value || isFinished.value || !isLoaded.value) return undefined
    isBusy.value = true
    return underMask(wait, step).finally(() => (isBusy.value = false))
  }

  /** The learner hands the paper in, and stays when that does not work. */
  const finish = (ending: Ending) =>
    alone('正在交卷', async () => {
      takeTyped()
      if (awaitsSignIn(owner())) return store.setLoginModal()
      if (!(await findOut())) return tellDoubt()
      const areAnswersIn = await sendPieces(about)
      // A sign-in that has ended just now has opened the login page by itself.
      if (isFinished.value || awaitsSignIn(owner())) return
      if (!areAnswersIn) return toast('答案还未提交，请检查网络后重试')

      const submit = await counted(recordOf(ending), askAgain())
      const answer = await during(() => paperSubmit(submit, sentOnce))
      if (isGood(answer)) return finishTaken(answerId)
      isRefused.value = isRefusal(answer)
      if (isRefused.value) await explainsRefusal()
      else if (!(await findOut())) return tellDoubt()
      if (!isFinished.value) tellFailure(answer)
    }).catch(tellFailure)

  /** False when the learner has to stay. Without an answer the save is owed, and they may go. */
  const save = async () =>
    !!(await alone('正在保存', async () => {
      // A paper that may be in takes no save; its answers are owed by themselves.
      if (!(await findOut())) return true
      if (isFinished.value) return false
      const saved = owe(owedSubmit(recordOf('save')), owner())
      const answer = await within(longestWait, saved).catch(() => undefined)
      if (!answer || isGood(answer)) return true
      // What is owed tells a refusal only once, and this tap must not be left without a word.
      if (!(await explainsRefusal())) tellFailure(answer)
      return false
    }))

  /** The clock or a rule ends the attempt, whether the service can hear of it now or not. */
  function decide() {
    isDecided.value = true
    loadData()
  }

  async function oweFinish() {
    isFinishOwed.value = true
    const call = { ...owedSubmit(recordOf('finish')), mayHaveArrived: isUnsure.value }
    const answer = await owe(call, owner())
    if (answer && isRefusal(answer)) isRefused.value = !(await explainsRefusal())
  }
  const isDue = () =>
    isDecided.value && isLoaded.value && !isBusy.value && !isFinishOwed.value && !isFinished.value
  watch(isDue, (due) => due && oweFinish(), { flush: 'sync' })

  /** Nothing can be answered any more. */
  const isOver = computed(() => isDecided.value || isFinishOwed.value || isFinished.value)
  return {
    isBusy,
    isOver,
    isFinished,
    isRefused,
    isUnsure,
    isAsking,
    findOut,
    /** For a paper that another device may have handed in. */
    findFinish: explainsRefusal,
    finish,
    save,
    decide,
  }
}

export type Submits = ReturnType<typeof useSubmits>
