import dayjs from 'dayjs'

export interface ClockDay {
  /** "2027-05-01". */
  day: string
  isClock?: number | null
  week?: string
}

const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']
const labelledDays = 14

function weekOf(day: string) {
  const daysAgo = dayjs().startOf('day').diff(day, 'day')
  if (daysAgo === 0) return '今天'
  return daysAgo > 0 && daysAgo < labelledDays ? weekdays[dayjs(day).day()] : undefined
}

/**
 * The service sends the newest day first, but the strip ends with it. Leaves out days without a
 * date.
 */
export const stripOf = (days: ClockDay[]): ClockDay[] =>
  days
    .filter(({ day }) => day)
    .map((row) => ({ ...row, week: weekOf(row.day) }))
    .toReversed()
