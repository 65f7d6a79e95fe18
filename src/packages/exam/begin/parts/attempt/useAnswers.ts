import { onScopeDispose, ref, watch } from 'vue'
import { owedAnswer } from '@/domain/answering/owed/owedCalls'
import { inputOf } from '@/domain/answering/questionKinds'
import type { AnswerCardItem, AnswerChange, Judged } from '@/domain/answering/types'
import { useAppEvent } from '@/platform/events'
import { isRefusal, owe, owedDraft } from '@/request/owed'
import { useTimer } from '@/util/useTimer'
import type { Opening } from './opening'
import { answerOf, isSameAnswer } from '../card/card'
import type { OpenCard } from '../card/useCard'
import type { OtherDevices } from '../card/useOtherDevices'
import { useErrorBook } from './useErrorBook'
import type { Settings } from './useSettings'

const moveOnAfter = 300
/**
 * How long taps are ignored after the page has turned by itself, in milliseconds. Learners who know
 * the questions by heart are that quick, and mean the next one.
 */
const quickestLook = 150

/**
 * Takes the learner's answers. They show on the card at once, and go to the service as soon as it
 * can be reached.
 */
export function useAnswers(
  opening: Opening,
  card: OpenCard,
  { noteAnswer }: OtherDevices,
  { isAuto, isAnalysis }: Settings,
  { isClosed, findFinish }: { isClosed: () => boolean; findFinish: () => Promise<unknown> },
) {
  const { answerId, isAttempt, isExam } = opening
  const { questionList, questionIndex, owner } = card
  const errorBook = useErrorBook(opening, card)
  const draft = owedDraft(owner)
  /** Text in a field that the learner has not left yet. */
  let typed: AnswerChange | undefined
  const moving = useTimer()

  const itemOf = ({ question }: AnswerChange) => questionList.value[question.number - 1]!

  const logOf = ({ id, parentId, number }: AnswerCardItem, answer: Judged) =>
    owedAnswer(
      {
        questionId: id,
        parentQuestionId: parentId,
        answerId,
        answerContent: answer.userAnswer,
        result: answer.userResult,
        answerTime: 1,
        answerScore: answer.userScore,
      },
      number,
    )

  /** Questions whose answers the service has refused. The card shows the stored answers again. */
  const refused = new Set<AnswerCardItem>()
  const showStored = (item: AnswerCardItem) => Object.assign(item, answerOf(item, opening))

  async function send(item: AnswerCardItem, answer: Judged) {
    const outcome = await owe(logOf(item, answer), owner())
    if (!outcome || !isRefusal(outcome) || item.userAnswer !== answer.userAnswer) return
    refused.add(item)
    showStored(item)
    // The paper may have been handed in on another device.
    void findFinish()
  }

  useAppEvent('answerTaken', ({ answerId: attempt, questionId, ...log }) => {
    const item = attempt == answerId && questionList.value.find(({ id }) => id == questionId)
    if (!item) return
    const { answerContent, result, answerScore } = log
    Object.assign(item, { answerContent, result, answerScore })
    // The service has now accepted an answer that it had refused.
    if (refused.delete(item)) showStored(item)
  })

  function take(change: AnswerChange) {
    const item = itemOf(change)
    const { userAnswer, userResult, userScore, answerStateClass } = change
    const isNew = !isSameAnswer(item, change)
    Object.assign(item, { userAnswer, userResult, userScore, answerStateClass })
    refused.delete(item)
    if (isNew) {
      noteAnswer(item)
      errorBook.answered(item)
      if (isAttempt) void send(item, change)
    }
    if (showsVerdict(change) || item !== questionList.value[questionIndex.value]) errorBook.settle()
  }

  function takeTyped() {
    if (typed) take(typed)
    typed = undefined
    draft.drop()
  }

  /** Call this when the learner looks at the verdict or leaves the question. */
  function settle() {
    takeTyped()
    errorBook.settle()
  }
  watch(questionIndex, settle)

  /** Takes the text after each key and stores it, in case the app is killed. */
  function typing(change: AnswerChange) {
    if (isClosed()) return
    if (typed?.question.number !== change.question.number) takeTyped()
    typed = change
    noteAnswer(itemOf(change))
    if (isAttempt) draft.keep(logOf(itemOf(change), change))
  }

  function answerChange(change: AnswerChange) {
    if (isClosed()) return
    if (typed?.question.number === change.question.number) typed = undefined
    takeTyped()
    take(change)
    stay()
    if (leadsOn(change)) moving.start(moveOnAfter, () => moveOn(change.question.number))
  }

  const isSingle = ({ question }: AnswerChange) => inputOf(question) === 'radio'
  /** Whether the verdict shows together with the answer. */
  const showsVerdict = (change: AnswerChange) => isSingle(change) && isAnalysis.value && !isExam

  /**
   * Whether the answer turns to the next question. A wrong one whose analysis shows does not, so
   * that the learner can read it.
   */
  const leadsOn = (change: AnswerChange) =>
    isAttempt &&
    isAuto.value &&
    isSingle(change) &&
    (!showsVerdict(change) || change.userResult === 1)

  /**
   * The learner has not seen the next question yet, so a tap now was meant for the previous one.
   */
  const hasJustTurned = ref(false)

  function moveOn(from: number) {
    if (questionIndex.value !== from - 1 || from >= questionList.value.length) return
    questionIndex.value = from
    hasJustTurned.value = true
    setTimeout(() => (hasJustTurned.value = false), quickestLook)
  }

  /**
   * Cancels the automatic turn, because a finger that is already on the question turns the page
   * itself.
   */
  const stay = moving.cancel

  onScopeDispose(settle)
  return {
    answerChange,
    typing,
    takeTyped,
    settle,
    stay,
    hasJustTurned,
    /** The newest verdict in words. It outlives its question, which may turn before it is heard. */
    verdict: ref(''),
  }
}
