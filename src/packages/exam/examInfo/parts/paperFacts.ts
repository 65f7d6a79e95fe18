/*
 * Turns a paper and its rules into label and value pairs, one set for practices and one for timed
 * exams. A value that is not known stays undefined while its label remains in the list.
 */
import type { ExamConfig } from '@/domain/answering/examConfig'
import type { PaperInfo } from '@/domain/answering/paper'
import { marks } from '@/domain/answering/totals'
import { paperTypeClassFilter } from './examLabels'

type Labels = Record<string, string | undefined>

/**
 * A paper's type distinguishes the booked exam from the timed one. That of a past attempt does not.
 */
const examTypes: Labels = { 7: '预约考试', 9: '定时考试' }
/**
 * Type 7 is found in examTypes first, although paperTypeClassFilter would call it 定时考试. The empty
 * name of an unknown type becomes undefined.
 */
const typeOf = ({ paperType }: PaperInfo) =>
  examTypes[paperType] ?? (paperTypeClassFilter(paperType) || undefined)

type Fact = [label: string, value: string | undefined]

/**
 * Zero is a real value and gives "0分", whereas null, undefined and an empty string give undefined.
 */
const withUnit = (value: unknown, unit: string) => (value || value === 0 ? value + unit : undefined)

const commonFacts = ({ year, passScore }: PaperInfo): Fact[] => [
  ['年份', withUnit(year, '年')],
  ['及格', withUnit(passScore && marks(passScore), '分')],
]

export const practiceFacts = (paper: PaperInfo): Fact[] => [
  ...commonFacts(paper),
  ['类型', typeOf(paper)],
  ['题数', withUnit(paper.questionCount, '题')],
]

export function timedFacts(paper: PaperInfo, rules: ExamConfig): Fact[] {
  // A missing or zero count falls back to the length of the history. With examNum 2 and examMaxNum
  // 5, limit 3 reads "2/5次".
  const used = Number(rules.examNum) || (paper.history?.length ?? 0)
  const leaving: Labels = { 1: '不限', 2: '不允许', 3: `${rules.cutScreenNum ?? 0}次` }
  const attempts: Labels = { 1: '不限', 2: '及格后终止', 3: `${used}/${rules.examMaxNum}次` }
  return [
    ...commonFacts(paper),
    ['切屏次数', leaving[String(rules.cutScreen)]],
    ['考试次数', attempts[String(rules.examLimit)]],
  ]
}

/** The time of a practice without a clock is unknown. */
export const timeUsed = (seconds?: number | null) =>
  seconds ? `${Math.floor(seconds / 60)}分${seconds % 60}秒` : ''
