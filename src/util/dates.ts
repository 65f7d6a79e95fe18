const namesZone = /:\d\d(\.\d+)?(Z|[+-]\d\d:?\d\d)$/i

/** A service may send a bare number where it means to write a date: that must not cost the whole page. */
const written = (text?: string | null) => String(text ?? '').trim()

/** A date as the services write it ("2024-05-01 09:00:00", also with "/" or "T"), in local time. */
export function readDate(text?: string | null): Date | undefined {
  const given = written(text)
  // With slashes, all browsers take it for local time.
  const local = given.replace(/^(\d{4})[-.](\d+)[-.]/, '$1/$2/').replace('T', ' ')
  const date = new Date(namesZone.test(given) ? given : local.replace(/(:\d\d)\.\d+$/, '$1'))
  return Number.isNaN(date.getTime()) ? undefined : date
}

/** The moment that such a text means where the services stand, wherever the phone is. */
export function readMoment(text?: string | null): Date | undefined {
  const date = readDate(text)
  if (!date || namesZone.test(written(text))) return date
  const day = [date.getFullYear(), date.getMonth(), date.getDate()] as const
  return new Date(Date.UTC(...day, date.getHours() - 8, date.getMinutes(), date.getSeconds()))
}

const day = 24 * 3_600_000
const zone = 8 * 3_600_000

/** The last midnight before a moment where the services stand. */
export const serviceMidnight = (moment: number) => moment - ((moment + zone) % day)

/** Midnights from today until the date: 0 on the day itself, when it is past and without one. */
export function dayCount(text?: string | null): number {
  const date = readDate(text)
  // A day on which the clocks change is an hour shorter or longer.
  const days =
    date && Math.round((date.setHours(0, 0, 0, 0) - new Date().setHours(0, 0, 0, 0)) / day)
  return Math.max(0, days ?? 0)
}

/** What a service wrote, with its moments to the minute: "2024-05-01 09:00". */
export const withoutSeconds = (text?: string | null) =>
  written(text).replace(/(\d[ T]\d{1,2}:\d{2}):\d{2}(\.\d+)?/g, '$1')
