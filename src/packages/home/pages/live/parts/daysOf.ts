import type { LiveRow } from '@/domain/live/types'

interface LiveDay {
  name: string
  childList: LiveRow[]
}

/** Lives by their day, in the order in which the days first come up. */
export function daysOf(lives: LiveRow[]): LiveDay[] {
  const days = new Map<string, LiveRow[]>()
  for (const live of lives) {
    const name = live.liveDateDay ?? ''
    days.set(name, [...(days.get(name) ?? []), live])
  }
  return [...days].map(([name, childList]) => ({ name, childList }))
}
