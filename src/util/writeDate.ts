import { readDate } from './dates'
import { padded } from './timeParts'

/**
 * Formats a moment in local time, as "YYYY-MM-DD HH:mm:ss" for example. Without a moment it returns
 * an empty text.
 */
export function writeDate(moment?: Date | number | string | null, pattern = 'YYYY-MM-DD'): string {
  const date = typeof moment === 'string' ? readDate(moment) : moment ? new Date(moment) : undefined
  if (!date || Number.isNaN(date.getTime())) return ''
  const month = date.getMonth() + 1
  const parts: Record<string, string | number> = {
    YYYY: date.getFullYear(),
    MM: padded(month),
    M: month,
    DD: padded(date.getDate()),
    D: date.getDate(),
    HH: padded(date.getHours()),
    mm: padded(date.getMinutes()),
    ss: padded(date.getSeconds()),
  }
  return pattern.replace(/YYYY|MM?|DD?|HH|mm|ss/g, (part) => String(parts[part]))
}
