import { answeringPath } from '@/domain/answering/answeringPath'
import { keepExamConfig, type ExamConfig } from '@/domain/answering/examConfig'
import type { PaperInfo } from '@/domain/answering/paper'
import { startAttempt, type StartAnswerRequest } from '@/domain/answering/startAttempt'
import { forgetTimedEnd, keptTimeLeft } from '@/domain/answering/timedEnd'
import { hasResult, timedResultPath } from '@/domain/bank/timed/rowActions'
import { examStatus, standingIn } from '@/domain/bank/timed/timingExam'
import { toast } from '@/platform/feedback'
import { redirectTo, topPage, type OpenPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { readDate } from '@/util/dates'

const notHandedIn: number[] = [examStatus.waiting, examStatus.inProgress]

/**
 * Every start uses up an attempt, and the row that led here may be older than the last start or
 * hand-in. So the service is asked first where the learner stands.
 */
export async function beginTimed(
  paper: PaperInfo,
  page: OpenPage,
  kept: ExamConfig,
  start: StartAnswerRequest,
) {
  let rules = kept
  const running = () => (rules.examStatus == examStatus.inProgress && rules.answerId) || undefined
  async function askForRunning(flags?: RequestFlags) {
    rules = { ...kept, ...(await standingIn(kept.timingId, flags)) }
    return running()
  }

  await askForRunning().catch(() => {})
  if (topPage() !== page) return
  if (notHandedIn.includes(Number(kept.examStatus)) && hasResult({ status: rules.examStatus })) {
    keepExamConfig(rules)
    return redirectTo(timedResultPath(paper.id))
  }

  const answerId = running() ?? (await startAttempt(start, () => askForRunning(silent)))
  if (!answerId) return
  const goesOn = answerId == running()
  if (!goesOn) forgetTimedEnd()
  // The kept rules may be those of another exam by now.
  if (topPage() !== page) return toast('考试已开始，请尽快进入考试')
  keepExamConfig({ ...rules, answerId })
  const limit = 60 * Number(paper.suggestTime)
  const timeLeft = () => keptTimeLeft(answerId) ?? limit - secondsSince(rules.answerDate)
  await redirectTo(
    answeringPath({
      isGo: goesOn ? 1 : undefined,
      examType: 'timingExam',
      paperKnowId: paper.id,
      answerId,
      examTime: limit && goesOn ? timeLeft() : limit || undefined,
      isOriginal: page.query.isOriginal ?? 0,
    }),
  )
}

const secondsSince = (moment?: string | null) =>
  Math.floor((Date.now() - (readDate(moment)?.getTime() ?? Date.now())) / 1000)
