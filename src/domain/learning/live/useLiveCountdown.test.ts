/*
 * Runs the countdown of one live class under a faked clock that jumps over its start and its end.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { useLiveCountdown } from './useLiveCountdown'

afterEach(() => vi.useRealTimers())

test('Counts to the start and then to the end, and tells each once, also after a sleep', async () => {
  vi.useFakeTimers({ now: new Date('2027-05-01T07:56:56') })
  const times = { liveStartTime: '2027-05-02 10:00:00', liveEndTime: '2027-05-02 11:30:00' }
  const live = ref({ chapterId: 1, chapterName: '', ...times })
  // The new object makes the countdown compute its target again. The target stays equal, so this
  // alone must not call `reload` once more.
  const reload = vi.fn(() => (live.value = { ...live.value }))
  const scope = effectScope()
  const left = scope.run(() => useLiveCountdown(() => live.value, reload))!
  const shown = () => Object.values(left).join(' ')
  const wakeAt = (time: string) => {
    // Moving the time fires no timers, as in a sleep. The three seconds after it let the clock
    // tick: 10:29:57 becomes 10:30:00, an hour before the end.
    vi.setSystemTime(new Date(time))
    return vi.advanceTimersByTimeAsync(3000)
  }

  expect(shown()).toBe('01 02 03 04')
  await wakeAt('2027-05-02T10:29:57')
  expect([shown(), reload.mock.calls.length]).toEqual(['00 01 00 00', 1])
  await wakeAt('2027-05-02T11:29:59')
  expect([shown(), reload.mock.calls.length]).toEqual(['00 00 00 00', 2])
  scope.stop()
})
