import { answeringPath } from '@/domain/answering/answeringPath'
import { keepExamConfig, readExamConfig, type ExamConfig } from '@/domain/answering/examConfig'
import type { PaperInfo } from '@/domain/answering/paper'
import { startAttempt, type StartAnswerRequest } from '@/domain/answering/startAttempt'
import { forgetTimedEnd } from '@/domain/answering/timedEnd'
import { modal, toast } from '@/platform/feedback'
import { navigateTo, redirectTo, topPage, type OpenPage, type Query } from '@/platform/pages'
import { memberCall, silent } from '@/request/calls'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { readDate } from '@/util/dates'

export type Mode = 'test' | 'exam' | 'timingExam'

const inProgress = 6

/**
 * Goes on with an attempt where there is one to go on with, else starts a new one. Whoever
 * has left the page meanwhile is asked nothing and led nowhere.
 */
export const beginExam = (mode: Mode, paper: PaperInfo, page: OpenPage, rules: ExamConfig) =>
  mode === 'timingExam' ? beginTimed(paper, page, rules) : beginPractice(mode, paper, page, rules)

async function beginPractice(mode: Mode, paper: PaperInfo, page: OpenPage, rules: ExamConfig) {
  const { query } = page
  const unfinished = mode === 'test' ? await unfinishedAttempt(paper) : undefined
  if (topPage() !== page) return
  const last = unfinished && (await wantsToGoOn()) ? unfinished : undefined
  if (topPage() !== page) return
  const answerId = last ?? (await startAttempt(startRequest(mode, paper, query, rules)))
  if (!answerId || topPage() !== page) return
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
  const getExamLogHis = memberCall<{ id?: Id }>(
    `/api-pro/exam/paper/getLastExamHis/${paperId}/${paperType}`,
  )
  const answer = await getExamLogHis({ paperId, paperType }, silent)
  return isGood(answer) ? answer.data?.id : undefined
}

const wantsToGoOn = () =>
  modal({ title: '系统提示', content: '是否继续上次练习考试', confirmText: '是', cancelText: '否' })

async function beginTimed(paper: PaperInfo, page: OpenPage, rules: ExamConfig) {
  const { query } = page
  const last = rules.examStatus == inProgress && rules.answerId
  const answerId = last || (await startAttempt(startRequest('timingExam', paper, query, rules)))
  if (!answerId) return
  if (!last) forgetTimedEnd()
  // The kept rules may be those of another exam by now.
  if (topPage() !== page) return toast('考试已开始，请尽快进入考试')
  if (!last) keepExamConfig({ ...readExamConfig(), answerId })
  const used = last ? secondsSince(rules.answerDate) : 0
  await redirectTo(
    answeringPath({
      isGo: last ? 1 : undefined,
      examType: 'timingExam',
      paperKnowId: paper.id,
      answerId,
      examTime: paper.suggestTime ? 60 * Number(paper.suggestTime) - used : undefined,
      isOriginal: query.isOriginal ?? 0,
    }),
  )
}

const secondsSince = (moment?: string | null) =>
  Math.floor((Date.now() - (readDate(moment)?.getTime() ?? Date.now())) / 1000)

function startRequest(
  mode: Mode,
  paper: PaperInfo,
  query: Query,
  rules: ExamConfig,
): StartAnswerRequest {
  const { userInfo, examPreview } = useRootStore()
  const isTimed = query.type === '1'
  return {
    timingId: isTimed ? rules.timingId : undefined,
    memberId: userInfo.userId,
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
