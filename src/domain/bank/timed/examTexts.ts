import { readDate } from '@/util/dates'
import { writeDate } from '@/util/writeDate'
import type { TimingExam, TimingRules } from './timingExam'

/** Includes the year only if it is not the current one. */
export function timeFilter(time?: string | null) {
  const isThisYear = readDate(time)?.getFullYear() === new Date().getFullYear()
  return writeDate(time, `${isThisYear ? '' : 'YYYY年'}MM月DD日 HH:mm`)
}

export const statusText = ({ status }: TimingExam) =>
  ['待考', '待阅卷', '及格', '不及格', '缺考', '考试中'][Number(status) - 1]

export const attemptsText = ({ rules, examNum, examMaxNum }: TimingExam) =>
  ['不限', '及格终止', `${examNum ?? 0}/${examMaxNum ?? 0}`][Number(rules.examLimit) - 1]

export const equipmentText = ({ rules }: TimingExam) =>
  ['不限', '电脑', '手机'][Number(rules.equipment) - 1]

/** The time allowed, as a figure and its unit. 0 minutes means no limit. */
export const timeAllowed = ({ suggestTime }: TimingRules) =>
  Number(suggestTime) ? ([suggestTime, '分钟'] as const) : (['不限'] as const)
