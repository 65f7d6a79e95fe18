/*
 * Puts fifty phones on one course page under a faked clock and notes the time of each request. It
 * checks that each phone asks about as often as it should, and that their random shares spread the
 * requests.
 */
import { expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { onOpenPage } from '@tests/unit/openPage'
import { useLiveClass } from './useLiveClass'

test.each([
  ['that is about to begin', 2, '11:30', 6, 7],
  ['that was ended before its time', 3, '11:30', 2, 2],
  ['that was ended long before its time', 3, '14:30', 0, 0],
])('Phones on the page of a class %s ask the school in different seconds', async (...row) => {
  const [, liveStatus, end, least, most] = row
  // A class due at 10:00 is first asked about at 09:59 less a share of ten seconds, and the count
  // reaches 7 by 10:00.
  vi.useFakeTimers({ now: new Date('2027-05-10T09:58:00+08:00'), toFake: ['Date', 'setInterval'] })
  const times = { liveStartTime: '2027-05-10 10:00:00', liveEndTime: `2027-05-10 ${end}:00` }
  const live = { chapterId: 1, chapterName: '', type: 3, liveStatus, ...times }
  const turns: number[] = []
  const phones = 50
  const wait = () =>
    useLiveClass(
      () => [live],
      () => true,
      async () => turns.push(Date.now()),
    )
  const scope = effectScope()
  await onOpenPage(() => {
    for (let phone = 0; phone < phones; phone++) scope.run(wait)
  })
  for (let second = 0; second < 120; second++) {
    vi.advanceTimersByTime(1000)
    await nextTick()
  }
  scope.stop()
  vi.useRealTimers()
  expect(turns.length).toBeGreaterThanOrEqual(least * phones)
  expect(turns.length).toBeLessThanOrEqual(most * phones)
  // No moment may get requests from half of the phones or more.
  for (const time of turns)
    expect(turns.filter((other) => other === time).length).toBeLessThan(phones / 2)
})
