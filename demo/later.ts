import type { MiddlewareHandler } from 'hono'

let deliveries: { at: number; act: () => void }[] = []

let isHeld = false
export const holdNews = (hold: boolean) => void (isHeld = hold)

/**
 * Lets something happen only after a while, like the news that one service sends to another. It is
 * done before the first request after that time, so a test can move the clock instead of waiting.
 */
export const later = (seconds: number, act: () => void) =>
  void deliveries.push({ at: Date.now() + seconds * 1000, act })

export const deliver: MiddlewareHandler = (_context, next) => {
  const due = isHeld ? [] : deliveries.filter(({ at }) => at <= Date.now())
  deliveries = deliveries.filter((one) => !due.includes(one))
  for (const { act } of due) act()
  return next()
}
