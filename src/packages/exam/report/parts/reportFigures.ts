/*
 * Turns the raw numbers of a report into what a page can show: a percentage, a duration as text,
 * and numbered, coloured cells for the questions.
 */
import { calculatePercentage } from '@/domain/answering/report/percentage'
import type { PaperReport, ReportGroup } from '@/domain/answering/report/report'
import { withoutGaps } from '@/request/load/withoutGaps'
import { timeParts } from '@/util/timeParts'

/**
 * A total that is missing or 0 is passed on as 1.
 */
export const accuracyOf = ({ answerNum, rightNum, totalNum }: PaperReport) =>
  answerNum === 0 ? 0 : calculatePercentage(rightNum, totalNum || 1)

/**
 * The parts are padded text, and '00' is truthy, so `Number` is needed to leave out a zero. 3605
 * seconds become 01时05秒.
 */
export function timeUsed(seconds: number) {
  const { hour, minute, second } = timeParts(seconds, { days: false })
  return `${Number(hour) ? `${hour}时` : ''}${Number(minute) ? `${minute}分` : ''}${second}秒`
}

/**
 * The position is the result code, so the order matters. Codes 0 to 3 get a cell; -1, which stands
 * in for a missing result, is no index here and gets none.
 */
const tones = [undefined, 'green', 'orange', 'red'] as const

/**
 * The numbers continue through all groups. A question with an unknown result has a number, but no
 * cell.
 */
export function withCells(groups: ReportGroup[]) {
  let itemOrder = 0
  return groups.map((group) => ({
    ...group,
    cells: withoutGaps(group.questionItems ?? [])
      .map(({ result }) => ({ itemOrder: ++itemOrder, result: result ?? -1 }))
      .filter(({ result }) => result in tones)
      .map((cell) => ({ itemOrder: cell.itemOrder, tone: tones[cell.result] })),
  }))
}
