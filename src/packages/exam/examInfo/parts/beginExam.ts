/*
 * Takes the learner from a paper's page into answering it. Timed exams are handed to beginTimed
 * together with a ready start request; the other modes go through beginPractice, which may offer
 * the unfinished attempt before it creates a new one. Both paths share startRequest, so a change
 * there affects practices and timed exams alike.
 */
import { answeringPath } from '@/domain/answering/answeringPath'
import type { ExamConfig } from '@/domain/answering/examConfig'
import { forgetTime } from '@/domain/answering/examTime'
import type { PaperInfo } from '@/domain/answering/paper'
import { startAttempt, type StartAnswerRequest } from '@/domain/answering/startAttempt'
import { modal } from '@/platform/feedback'
import { navigateTo, topPage, type OpenPage, type Query } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { beginTimed } from './beginTimed'

export type Mode = 'test' | 'exam' | 'timingExam'

/**
 * Continues an unfinished attempt, or starts a new one. Once the learner has left the page, it asks
 * and opens nothing more.
 */
export const beginExam = (mode: Mode, paper: PaperInfo, page: OpenPage, rules: ExamConfig) =>
  mode === 'timingExam'
    ? beginTimed(paper, page, rules, startRequest(mode, paper, page.query, rules))
    : beginPractice(mode, paper, page, rules)

/**
 * Compares the top page with its own after each wait, because the lookup, the question and the
 * start can all outlast the learner's stay.
 */
async function beginPractice(mode: Mode, paper: PaperInfo, page: OpenPage, rules: ExamConfig) {
  const { query } = page
  // Only the "test" mode looks for an attempt to continue; "exam" goes straight to a new one.
  const unfinished = mode === 'test' ? await unfinishedAttempt(paper) : undefined
  if (topPage() !== page) return
  // Refusing leaves this undefined, and the next step then starts a new attempt.
  const last = unfinished && (await wantsToGoOn()) ? unfinished : undefined
  if (topPage() !== page) return
  const answerId = last ?? (await startAttempt(startRequest(mode, paper, query, rules)))
  if (!answerId || topPage() !== page) return
  // The service may use an id a second time, so drop the time stored for it.
  if (!last) forgetTime(answerId)
  // isGo is 1 only for a continued attempt, whose stored time was kept above.
  const { isOriginal = 0, courseId } = query
  await navigateTo(
    answeringPath({
      isGo: last ? 1 : undefined,
      examType: mode,
      paperKnowId: paper.id,
      answerId,
      examTime: paper.suggestTime,
      isOriginal,
      courseId,
    }),
  )
}

async function unfinishedAttempt({ id: paperId, paperType }: PaperInfo) {
  // The path contains the paper's id and type, so the call is built anew for each lookup.
  const getExamLogHis = memberCall<{ id?: Id }>(
    `/api-pro/exam/paper/getLastExamHis/${paperId}/${paperType}`,
  )
  const answer = await getExamLogHis({ paperId, paperType }, silent)
  // A failed lookup counts as no unfinished attempt, so it does not keep the learner from
  // starting.
  return isGood(answer) ? answer.data?.id : undefined
}

const wantsToGoOn = () =>
  modal({ title: '系统提示', content: '是否继续上次练习考试', confirmText: '是', cancelText: '否' })

/**
 * Describes a fresh attempt: the counts, score and time start at 0, and isEnd and isOver are 0 as
 * well.
 */
function startRequest(
  mode: Mode,
  paper: PaperInfo,
  query: Query,
  rules: ExamConfig,
): StartAnswerRequest {
  // An examPreview of 1 sends paper type 2 whatever the paper's own type is.
  const { uid, examPreview } = useRootStore()
  // Taken from the page's query and not from the mode. With mode "test" and type "1", logType
  // becomes "exam" while examType stays 0.
  const isTimed = query.type === '1'
  return {
    timingId: isTimed ? rules.timingId : undefined,
    memberId: uid,
    paperId: paper.id,
    paperType: examPreview == 1 ? 2 : paper.paperType,
    paperName: paper.name,
    year: paper.year,
    isEnd: 0,
    subjectId: paper.subjectId,
    questionNum: paper.questionCount,
    rightNum: 0,
    partNum: 0,
    errorNum: 0,
    answerScore: 0,
    paperScore: paper.score,
    answerTime: 0,
    isOver: 0,
    logType: mode === 'test' && !isTimed ? 'test' : 'exam',
    filterType: query.filterType,
    examType: mode === 'test' ? 0 : 1,
  }
}
