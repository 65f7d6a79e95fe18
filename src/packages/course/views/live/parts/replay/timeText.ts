import { getNoteTime } from '@/util/noteTime'

/** Minutes and seconds, with the hours in front if there are any. */
export function timeText(seconds: number) {
  const hours = Math.floor(seconds / 3600)
  const rest = getNoteTime(seconds % 3600)
  return hours ? `${String(hours).padStart(2, '0')}:${rest}` : rest
}
