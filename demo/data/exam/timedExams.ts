import { dayAhead } from '../../dates'
import { studied } from '../studied'
import { timedPaper } from './papers'
import { subjectWithId } from './subjects'

const usualRules = {
  examLimit: 1,
  equipment: 1,
  passScore: 60,
  suggestTime: 30,
  examOrder: [] as number[],
  cutScreen: 1,
  cutScreenNum: null as number | null,
  dataShow: 1,
  seeExamInfo: 1,
  seeInfo: 1,
  seeRanking: 1,
  examLog: 2,
  seePaperType: 2,
}

export interface TimedExam {
  /** The major's id and two digits: 1101 is the first exam of major 11. */
  timingId: number
  paperId: number
  examName: string
  startTime: string
  endTime: string
  examMaxNum: number
  /** The service sends these as JSON text. */
  rules: typeof usualRules
}

/** The name, the first and last day counted from today, and any rules that are not the usual. */
const schedule: [string, number, number, Partial<typeof usualRules>][] = [
  ['阶段测评', -2, 12, { examOrder: [1, 2], cutScreen: 3, cutScreenNum: 2, examLimit: 3 }],
  ['闭卷统考', -1, 6, { cutScreen: 2, equipment: 3, examLimit: 2, seeExamInfo: 2, seeRanking: 2 }],
  ['周测', -3, 4, { examOrder: [2] }],
  ['月度考试', -10, 20, { examLog: 1 }],
  ['冲刺摸底考试', -8, 9, { examLimit: 3, seeInfo: 2 }],
  ['主观题专项考试', -5, 10, { seePaperType: 1, seeExamInfo: 3, seeRanking: 3 }],
  ['入学测试', -40, -30, {}],
  ['上机考试', -1, 15, { equipment: 2 }],
  ['结业考试', 14, 16, { examLimit: 2 }],
  ['内部选拔考试', -20, -6, { dataShow: 2, seeExamInfo: 4, seeRanking: 4 }],
  ['期中考试', -25, -15, { examLimit: 2, seeExamInfo: 3, seeRanking: 3 }],
]

export function timedExamsOf(majorId: unknown): TimedExam[] {
  const subject = subjectWithId(studied(majorId)?.subjects[0]?.value)
  if (!subject) return []
  return schedule.map(([name, from, to, rules], place) => ({
    timingId: subject.major.id * 100 + place + 1,
    paperId: timedPaper(subject, place).id,
    examName: `${subject.major.name}${name}`,
    startTime: dayAhead(from),
    endTime: dayAhead(to, '21:00:00'),
    examMaxNum: rules.examLimit === 3 ? 3 : 0,
    rules: { ...usualRules, ...rules },
  }))
}

export const timedExamWithId = (id: unknown) =>
  timedExamsOf(Math.floor(Number(id) / 100)).find(({ timingId }) => timingId == id)

/** `kaosheng` is entered for all exams, and everyone else for the first and the monthly one. */
export const isEnteredFor = (userId: number, timingId: number) =>
  userId === 998 || [1, 4].includes(timingId % 100)
