import { vi } from 'vitest'

/**
 * Waits until a check passes. Only what hangs fails, not what a busy machine slows down. A false
 * clock moves on by the interval each time.
 */
export const until = (check: () => unknown, interval = 50) =>
  vi.waitFor(check, { timeout: 20_000, interval })
