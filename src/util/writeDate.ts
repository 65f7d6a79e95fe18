import dayjs from 'dayjs'

/** A moment in local time, by a pattern such as "YYYY-MM-DD HH:mm:ss". Without one, an empty text. */
export function writeDate(moment?: Date | number | string | null, pattern = 'YYYY-MM-DD'): string {
  const date = dayjs(moment || null)
  return date.isValid() ? date.format(pattern) : ''
}
