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
 * The clock, the leave rules and taps can each end an attempt. Only one submit runs at a time. None
 * starts before the card has loaded, because it would score 0 of 0, and none after the service has
 * accepted a finish.
 */
export function useSubmits(
  attempt: Finish,
  { isLoaded, stage, reach, askAgain, loadData, owner }: OpenCard,
  takeTyped: () => void,
  recordOf: (ending: Ending) => PaperSubmit,
) {
  const store = useRootStore()
  const { answerId } = attempt
  const about = aboutAttempt(answerId)
  const { during, findOut, explainsRefusal, isUnsure, isAsking } = useFinishDoubt(attempt, owner)
  const isBusy = ref(false)
  /** The learner cannot answer anything any more. */
  const isOver = computed(() => stage.value !== 'running')
  const isFinished = computed(() => stage.value === 'finished')
  /** The service has refused the last attempt to hand in the paper. */
  const isRefused = ref(false)

  useAppEvent('attemptFinished', (id) => id == answerId && reach('finished'))

  async function alone<Outcome>(wait: string, step: () => Promise<Outcome>) {
    if (isBusy.value || isFinished.value || !isLoaded.value) return undefined
    isBusy.value = true
    return underMask(wait, step).finally(() => (isBusy.value = false))
  }

  /** Hands in the paper for the learner, who stays on the page if that fails. */
  const finish = (ending: Ending) =>
    alone('正在交卷', async () => {
      takeTyped()
      if (awaitsSignIn(owner())) return store.setLoginModal()
      if (!(await findOut())) return tellDoubt()
      const areAnswersIn = await sendPieces(about)
      // If the sign-in has just ended, the login page has already opened by itself.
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

  /**
   * Resolves with false if the learner has to stay. If the service does not answer, the save is
   * sent later and they may leave.
   */
  const save = async () =>
    !!(await alone('正在保存', async () => {
      // Do not save a paper that may already be handed in. Its answers are sent separately anyway.
      if (!(await findOut())) return true
      if (isFinished.value) return false
      const saved = owe(owedSubmit(recordOf('save')), owner())
      const answer = await within(longestWait, saved).catch(() => undefined)
      if (!answer || isGood(answer)) return true
      // The queue reports a refusal only once, but this tap needs a message too.
      if (!(await explainsRefusal())) tellFailure(answer)
      return false
    }))

  /** Ends the attempt because of the clock or a rule, even if the service cannot be reached. */
  function decide() {
    reach('decided')
    loadData()
  }

  async function oweFinish() {
    reach('owed')
    const call = { ...owedSubmit(recordOf('finish')), mayHaveArrived: isUnsure.value }
    const answer = await owe(call, owner())
    if (answer && isRefusal(answer)) isRefused.value = !(await explainsRefusal())
  }
  const isDue = () => stage.value === 'decided' && isLoaded.value && !isBusy.value
  watch(isDue, (due) => due && oweFinish(), { flush: 'sync' })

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
