import { answeringPath } from '@/domain/answering/answeringPath'
import {
  examStatus,
  hasResult,
  keepExamConfig,
  type ExamConfig,
} from '@/domain/answering/examConfig'
import type { PaperInfo } from '@/domain/answering/paper'
import { startAttempt, type StartAnswerRequest } from '@/domain/answering/startAttempt'
import { keepTimeLeft, keptTimeLeft, lengthenTime } from '@/domain/answering/examTime'
import { timedResultPath } from '@/domain/bank/timed/rowActions'
import { presentRules } from '@/domain/bank/timed/presentRules'
import { toast } from '@/platform/feedback'
import { redirectTo, topPage, type OpenPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { readMoment } from '@/util/dates'

const notHandedIn: number[] = [examStatus.waiting, examStatus.inProgress]

/**
 * Every start uses up an attempt, and the row that led here may be older than the last start or
 * finish. So this first asks the service for the learner's present state.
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
    rules = { ...kept, ...(await presentRules(kept.timingId, flags)) }
    return running()
  }

  await askForRunning().catch(() => {})
  if (topPage() !== page) return
  if (notHandedIn.includes(Number(kept.examStatus)) && hasResult(rules.examStatus)) {
    keepExamConfig(rules)
    return redirectTo(timedResultPath({ timingId: kept.timingId, paperId: paper.id }))
  }

  const answerId = running() ?? (await startAttempt(start, () => askForRunning(silent)))
  if (!answerId) return
  const goesOn = answerId == running()
  const limit = 60 * Number(paper.suggestTime)
  if (goesOn) lengthenTime(answerId, limit)
  // If the phone's clock is slow, the attempt seems to start in the future. Never allow more than
  // the limit.
  const timeLeft = () =>
    Math.min(limit, keptTimeLeft(answerId) ?? limit - secondsSince(rules.answerDate))
  const examTime = limit && goesOn ? timeLeft() : limit
  if (limit) keepTimeLeft(answerId, examTime, limit)
  // If the learner has left, the stored rules may belong to another exam by now. Do not replace
  // them.
  if (topPage() !== page) return toast('考试已开始，请尽快进入考试')
  keepExamConfig({ ...rules, answerId, examNum: Number(rules.examNum) + Number(!goesOn) })
  await redirectTo(
    answeringPath({
      isGo: goesOn ? 1 : undefined,
      examType: 'timingExam',
      paperKnowId: paper.id,
      answerId,
      timingId: kept.timingId || undefined,
      examTime: limit ? examTime : undefined,
      isOriginal: page.query.isOriginal ?? 0,
    }),
  )
}

const secondsSince = (moment?: string | null) =>
  Math.floor((Date.now() - (readMoment(moment)?.getTime() ?? Date.now())) / 1000)
