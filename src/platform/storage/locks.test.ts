/*
 * Replaces navigator.locks with scripted answers, and checks what withLock ends with and how often
 * its step ran. Each request takes the next answer from the list, so a second entry is there for a
 * retry. The last test does the same for the query behind livingWindows.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { livingWindows, thisWindow, withLock } from './locks'

type Request = (step: () => Promise<string>, signal?: AbortSignal) => Promise<string>

const aborted = () => new DOMException('', 'AbortError')
const free: Request = (step) => step()
const lostWhileWaiting: Request = () => Promise.reject(aborted())
/**
 * The step has begun when the lock is lost, so withLock must wait for its result and not start it
 * again.
 */
const lostInUse: Request = async (step) => {
  void step()
  throw aborted()
}
const refused: Request = () => Promise.reject(new DOMException('', 'SecurityError'))
/** An older engine does not say that the wait timed out. */
const heldByFrozenWindow: Request = (_step, signal) =>
  new Promise((_resolve, reject) => signal!.addEventListener('abort', () => reject(aborted())))

afterEach(() => vi.unstubAllGlobals())

// In the last row the second answer stays unused: once the patience of 20 milliseconds has run
// out, withLock rejects without asking again, so the step runs 0 times.
test.each([
  ['free', [free], 'done', 1],
  ['taken from a page that was left while it waited', [lostWhileWaiting, free], 'done', 1],
  ['taken from a page that was left in the middle', [lostInUse, free], 'done', 1],
  ['refused, because the browser may store nothing', [refused], 'done', 1],
  ['held by a frozen window', [heldByFrozenWindow, free], 'AbortError', 0],
])('The step of a lock that is %s', async (_name, requests, outcome, runs) => {
  const answers = [...requests]
  vi.stubGlobal('navigator', {
    locks: {
      request: (_name: string, { signal }: LockOptions, step: () => Promise<string>) =>
        answers.shift()!(step, signal),
    },
  })
  const step = vi.fn(async () => 'done')
  const ended = await withLock('a', step, 20).catch((error: Error) => error.name)
  expect([ended, step.mock.calls.length]).toEqual([outcome, runs])
})

test('A browser that may store nothing names no other window', async () => {
  vi.stubGlobal('navigator', { locks: { query: refused } })
  expect(await livingWindows()).toEqual([thisWindow])
})
