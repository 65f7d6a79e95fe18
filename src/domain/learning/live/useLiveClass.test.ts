import { expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { onOpenPage } from '@tests/unit/openPage'
import { useLiveClass } from './useLiveClass'

test('Phones that wait for a class ask the school in different seconds', async () => {
  vi.useFakeTimers({ now: new Date('2027-05-10T09:58:00+08:00'), toFake: ['Date', 'setInterval'] })
  const times = { liveStartTime: '2027-05-10 10:00:00', liveEndTime: '2027-05-10 11:30:00' }
  const live = { chapterId: 1, chapterName: '', type: 3, liveStatus: 2, ...times }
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
  expect(turns.length).toBeGreaterThanOrEqual(6 * phones)
  for (const time of turns)
    expect(turns.filter((other) => other === time).length).toBeLessThan(phones / 2)
})
