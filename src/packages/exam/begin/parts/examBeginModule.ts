/*
 * Wires the answering page together around one `opening`, read from the page's query. The parts
 * share `card`, whose question index the navigation here moves, and each is created after the
 * values it takes. Submitting draws on the answers, the countdown and the question list, while
 * `submits` in turn helps decide when answering is closed. The returned object hands the page its
 * actions and its reactions to being shown, hidden and closed.
 */
import { noRules, readExamConfig } from '@/domain/answering/examConfig'
import { timeOf } from '@/domain/answering/examTime'
import { toast } from '@/platform/feedback'
import { definePageModule, topPage } from '@/platform/pages'
import { readOpening } from './attempt/opening'
import { useAnswers } from './attempt/useAnswers'
import { useMarks } from './attempt/useMarks'
import { useSettings } from './attempt/useSettings'
import { useTips } from './attempt/useTips'
import { useCard } from './card/useCard'
import { useOtherDevices } from './card/useOtherDevices'
import { useQuestions } from './card/useQuestions'
import { submitRecord } from './ending/submitRecord'
import { useCountdown } from './ending/useCountdown'
import { useEnding } from './ending/useEnding'
import { useLeaveRule } from './ending/useLeaveRule'
import { useSubmits } from './ending/useSubmits'
import { useTimeUp } from './ending/useTimeUp'
import { colourOf } from './type/judge'

/** One attempt, or one review, while the answering page is open. */
export const examBeginModule = definePageModule('examBeginModule', (page) => {
  const opening = readOpening(page.query)
  const rules = opening.isTimed ? readExamConfig(opening.option.timingId) : noRules()
  const settings = useSettings(opening)
  const card = useCard(opening, rules)
  // `answers` is created further down, since it needs `otherDevices` and `submits`, which both
  // need this function. The arrow puts off the lookup; calling it before `answers` exists would
  // throw.
  const takeTyped = (): void => answers.takeTyped()
  const otherDevices = useOtherDevices(opening, card, takeTyped)
  const questions = useQuestions(opening, rules, card)
  const { answerId, examTime } = opening
  const countdown = useCountdown(examTime === undefined ? { limit: 0 } : timeOf(answerId, examTime))
  const { questionList, questionIndex, isSheetOpen } = card

  const finish = { answerId, paperId: opening.option.paperKnowId, timingId: rules.timingId }
  const submits = useSubmits(finish, card, takeTyped, (way) => {
    // Both calls must come before the return, because the question list and the used seconds are
    // read there, at the moment of submitting.
    takeTyped()
    countdown.catchUp()
    return submitRecord(way, opening, rules, questionList.value, countdown.useSeconds.value)
  })
  const isClosed = () => opening.isReview || submits.isOver.value || submits.isBusy.value
  const answers = useAnswers(opening, card, otherDevices, settings, {
    isClosed,
    findFinish: submits.findFinish,
  })
  const ending = useEnding(page, opening, card, submits)
  const isOnScreen = () => topPage() === page && !submits.isOver.value
  useLeaveRule(rules, isOnScreen, otherDevices, ending.endByRule)
  useTimeUp(opening, card, countdown, ending.endByRule)

  /** If the attempt continues on another device, it may have been handed in there too. */
  async function lookElsewhere() {
    await otherDevices.renew()
    // This waits for `renew`, so that `isElsewhere` is read after the refresh and not before it.
    if (otherDevices.isElsewhere.value) await submits.findFinish()
  }

  return {
    opening,
    settings,
    card,
    questions,
    countdown,
    answers,
    submits,
    ending,
    marks: useMarks(questions),
    tips: useTips(opening, questions, settings),
    isClosed,

    // Numbers count from 1 and the index from 0, so question 3 sets index 2.
    goToQuestion: (number: number) => void (questionIndex.value = number - 1),
    preQuestion() {
      if (questionIndex.value > 0) questionIndex.value--
      else toast('已经到第一题了哦')
    },
    nextQuestion() {
      if (answers.hasJustTurned.value) return
      // With 5 questions, index 4 is the last; from there the sheet opens instead, unless the card
      // is still loading.
      if (questionIndex.value < questionList.value.length - 1) questionIndex.value++
      else if (card.loaded.state !== 'loading') isSheetOpen.value = true
    },
    lookAnswer() {
      if (answers.hasJustTurned.value) return
      answers.stay()
      answers.settle()
      const item = questions.curItem.value!
      item.lookAnswer = true
      // Without `isHidden`, `colourOf` gives the real verdict and not blue. Result 0 gives an
      // empty string, so the former class stays.
      item.answerStateClass = colourOf(item.userResult) || item.answerStateClass
    },

    shown() {
      countdown.catchUp()
      ending.showResult()
      if (opening.isAttempt) void submits.findOut()
      void lookElsewhere()
    },
    hidden: takeTyped,
    /** The learner may leave while the school is still being asked for a longer time. */
    closed: () => countdown.isTimeUp.value && ending.endByRule(),
  }
})
