const namesZone = /:\d\d(\.\d+)?(Z|[+-]\d\d:?\d\d)$/i

/** A service may send a bare number instead of a date. That must not break the whole page. */
const written = (text?: string | null) => String(text ?? '').trim()

/**
 * Parses a date as the services write it ("2024-05-01 09:00:00", also with "/" or "T") as local
 * time.
 */
export function readDate(text?: string | null): Date | undefined {
  const given = written(text)
  // With slashes, every browser reads it as local time.
  const local = given.replace(/^(\d{4})[-.](\d+)[-.]/, '$1/$2/').replace('T', ' ')
  const date = new Date(namesZone.test(given) ? given : local.replace(/(:\d\d)\.\d+$/, '$1'))
  return Number.isNaN(date.getTime()) ? undefined : date
}

/** Parses such a text as China's time, wherever the phone is. */
export function readMoment(text?: string | null): Date | undefined {
  const date = readDate(text)
  if (!date || namesZone.test(written(text))) return date
  const day = [date.getFullYear(), date.getMonth(), date.getDate()] as const
  return new Date(Date.UTC(...day, date.getHours() - 8, date.getMinutes(), date.getSeconds()))
}

const day = 24 * 3_600_000
const zone = 8 * 3_600_000

/** The last midnight in China before a moment. */
export const serviceMidnight = (moment: number) => moment - ((moment + zone) % day)

/** Midnights from today until the date. Undefined for the past and without a date. */
export function dayCount(text?: string | null): number | undefined {
  const date = readDate(text)
  // A day on which the clocks change is an hour shorter or longer.
  const days =
    date && Math.round((date.setHours(0, 0, 0, 0) - new Date().setHours(0, 0, 0, 0)) / day)
  return days === undefined || days < 0 ? undefined : days
}

const isoMoment = /\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?/gi

/** "2024-05-01T01:00:00Z" as the services write their other times, which are those of China. */
function plainMoment(iso: string) {
  const moment = readMoment(iso)
  if (!moment) return iso
  return new Date(moment.getTime() + zone).toISOString().slice(0, 16).replace('T', ' ')
}

/** A service's text with its times cut to the minute: "2024-05-01 09:00". */
export const withoutSeconds = (text?: string | null) =>
  written(text)
    .replace(isoMoment, plainMoment)
    .replace(/(\d \d{1,2}:\d{2}):\d{2}(\.\d+)?/g, '$1')
