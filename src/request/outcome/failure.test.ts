/*
 * Checks that a failing step reaches the console once at most, at a level that depends on the
 * error's message, and that a service's refusal is not written there.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { withTrace } from '@/util/noteError'
import { failureOf } from './failure'

afterEach(() => vi.restoreAllMocks())

test.each([
  ['error', new TypeError("Cannot read properties of undefined (reading 'load')")],
  ['warn', new TypeError('Failed to fetch dynamically imported module: /a.js')],
  ['warn', new Error('errCode -2')],
  ['nothing', { code: 500, msg: '库存不足' }],
])('The console says "%s", once, when a step fails with %s', async (expected, cause) => {
  const written: string[] = []
  for (const level of ['error', 'warn'] as const)
    vi.spyOn(console, level).mockImplementation(() => void written.push(level))
  if (cause instanceof Error)
    await expect(withTrace(() => Promise.reject(cause))).rejects.toBe(cause)
  // An error has already passed through `withTrace`, so three chances to note it must still give
  // one line.
  failureOf(cause)
  failureOf(cause)
  expect(written).toEqual(expected === 'nothing' ? [] : [expected])
})
