/*
 * Builds the record that goes to the service when an attempt is handed in or saved. It scores the
 * card's items once, then fits the end flag, status and ids to the ending and the kind of attempt.
 */
import type { ExamConfig } from '@/domain/answering/examConfig'
import { totalsOf } from '@/domain/answering/totals'
import type { AnswerCardItem, PaperSubmit } from '@/domain/answering/types'
import type { Opening } from '../attempt/opening'

/** Handed in, handed in on leaving, or saved for later. */
export type Ending = 'finish' | 'leave' | 'save'

export function submitRecord(
  ending: Ending,
  { option, answerId, isExam, isTimed }: Opening,
  rules: ExamConfig,
  items: AnswerCardItem[],
  answerTime: number,
): PaperSubmit {
  const totals = totalsOf(items)
  const isMarkedByTeacher = rules.seePaperType == 1

  // The order of the checks matters. A timed exam takes its status from the marking rule, whatever
  // the ending. With an answerId, leaving an untimed exam gives 2 and saving it gives 1.
  function status() {
    if (isTimed) return isMarkedByTeacher ? 2 : 1
    if (!answerId) return 0
    if (ending === 'save') return 1
    return isExam ? 2 : 0
  }
  return {
    timingId: ending === 'finish' || isTimed ? rules.timingId : undefined,
    id: answerId,
    paperId: option.paperKnowId,
    isEnd: ending === 'save' ? 0 : 1,
    systemScore: ending === 'finish' ? totals.totalScore : totals.examScore,
    userScore: totals.examScore,
    answerTime,
    status: status(),
    answerId,
    partNum: totals.calculatePartRight,
    rightNum: totals.calculateRight,
    errorNum: totals.calculateError,
    paperScore: totals.totalScore,
    courseId: isTimed && ending === 'leave' ? undefined : option.courseId,
  }
}
