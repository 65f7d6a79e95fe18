/*
 * Plays the worker's part by hand, under fake timers, to check when saveVideo gives up on a silent
 * download.
 */
import { expect, test, vi } from 'vitest'
import { saveVideo } from './saveVideo'

test('A download may take any time, but never a minute without a byte', async () => {
  vi.useFakeTimers()
  const worker = Object.assign(new EventTarget(), { postMessage: vi.fn(), terminate: vi.fn() })
  // This is called with "new", which an arrow function would not allow; the returned object takes
  // the place of the new instance.
  vi.stubGlobal('Worker', function () {
    return worker
  })
  const say = (data: unknown) => worker.dispatchEvent(new MessageEvent('message', { data }))
  const { signal } = new AbortController()
  const ending = saveVideo({ key: 'a', address: '/a.mp4', signal, onProgress() {} })

  // Nearly ten minutes pass, but each message restarts the 60 seconds after only 59.
  for (let minute = 0; minute < 10; minute++) {
    vi.advanceTimersByTime(59_000)
    say({ progress: {} })
  }
  expect(worker.postMessage).not.toHaveBeenCalledWith('abort')
  vi.advanceTimersByTime(60_000)
  expect(worker.postMessage).toHaveBeenCalledWith('abort')
  // The worker's ending only confirms the stop: the reason noted earlier, "Silence", wins over
  // "AbortError".
  say({ ending: { kind: 'broken', reason: 'AbortError' } })
  expect(await ending).toEqual({ kind: 'broken', reason: 'Silence' })
})
