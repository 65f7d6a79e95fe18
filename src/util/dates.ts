import dayjs from 'dayjs'

/** A date as the services write it ("2024-05-01 09:00:00", also with "/" or "T"), in local time. */
export function readDate(text?: string | null): Date | undefined {
  const date = dayjs(text || null)
  return date.isValid() ? date.toDate() : undefined
}

const namesZone = /:\d\d(\.\d+)?(Z|[+-]\d\d:?\d\d)$/i

/** The moment that such a text means where the services stand, wherever the phone is. */
export function readMoment(text?: string | null): Date | undefined {
  const date = readDate(text?.trim())
  if (!date || namesZone.test(text!.trim())) return date
  const day = [date.getFullYear(), date.getMonth(), date.getDate()] as const
  return new Date(Date.UTC(...day, date.getHours() - 8, date.getMinutes(), date.getSeconds()))
}

/** The day of a moment where the services stand, as a number. */
export const serviceDay = (moment: number) => Math.floor(moment / 3_600_000 / 24 + 8 / 24)

/** Midnights from today until the date: 0 on the day itself, when it is past and without one. */
export function dayCount(text?: string | null): number {
  const date = readDate(text)
  return date ? Math.max(0, dayjs(date).startOf('day').diff(dayjs().startOf('day'), 'day')) : 0
}

/** A moment in local time, by a pattern such as "YYYY-MM-DD HH:mm:ss". Without one, an empty text. */
export function writeDate(moment?: Date | number | string | null, pattern = 'YYYY-MM-DD'): string {
  const date = dayjs(moment || null)
  return date.isValid() ? date.format(pattern) : ''
}

/** What a service wrote, with its moments to the minute ("2024-05-01 09:00"): the seconds tell nobody anything. */
export const withoutSeconds = (text?: string | null) =>
  (text ?? '').replace(/(\d[ T]\d{1,2}:\d{2}):\d{2}(\.\d+)?/g, '$1')
