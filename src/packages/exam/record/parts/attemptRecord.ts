import type { AnsweringQuery } from '@/domain/answering/answeringPath'
import type { AttemptRecord } from '@/domain/answering/attemptRecords'
import type { Id } from '@/store/types'

const [chapter, mock, chapterReal, booked, daily, timed] = [1, 2, 6, 7, 8, 9]

/** The menu in the title bar; 0 stands for all types. */
export const titleList = [
  { value: 0, text: '全部记录' },
  { value: chapter, text: '章节练习' },
  { value: mock, text: '模拟考试' },
  { value: 3, text: '历年真题' },
  { value: 4, text: '考前押题' },
  { value: booked, text: '预约考试' },
  { value: daily, text: '每日一练' },
]

export const typeLabel = ({ paperType }: AttemptRecord) =>
  paperType == mock ? '模拟试题' : titleList.find(({ value }) => value && value == paperType)?.text

export const questionCount = ({ questionNum, paperType }: AttemptRecord) =>
  questionNum || (paperType == daily ? 5 : 0)

export const isTimed = ({ paperType }: AttemptRecord) => paperType == timed

/** A learner who is still taking an exam must not read its answers. */
export const isRunningExam = ({ paperType, isEnd }: AttemptRecord) =>
  [booked, timed].includes(Number(paperType)) && isEnd == 0

/** Exams and daily papers can be taken only once. */
export const mayGoOn = ({ paperType }: AttemptRecord) =>
  ![booked, daily, timed].includes(Number(paperType))

/** The mode for answering an attempt at a chapter, and for its report. */
export function chapterMode({ paperType }: AttemptRecord) {
  if (paperType == chapter) return 'chapter'
  return paperType == chapterReal ? 'chapterTrue' : undefined
}

export function answeringQuery(record: AttemptRecord, answerId?: Id): AnsweringQuery {
  const examType = chapterMode(record)
  return examType
    ? { examType, knowledgeId: record.paperId, answerId }
    : { examType: 'test', paperKnowId: record.paperId, answerId }
}
