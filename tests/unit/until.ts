import { vi } from 'vitest'

/**
 * Waits until a check passes. The limit is long, so that a busy machine does not fail the test. A
 * fake clock advances by the interval each time.
 */
export const until = (check: () => unknown, interval = 50) =>
  vi.waitFor(check, { timeout: 20_000, interval })
