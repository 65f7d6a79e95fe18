/*
 * Taps lessons while the request for their records never gets an answer, and checks when each may
 * begin.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { onOpenPage } from '@tests/unit/openPage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { useCourseLogs } from './useCourseLogs'

afterEach(() => void vi.useRealTimers())

test('On a dead line a saved lesson waits only a moment for its record, and others not much longer', async () => {
  await startPhone({ userInfo: { userId: 7 }, token: 't', downloadIdArr: ['saved'] })
  answerWith(() => new Promise(() => {}))
  const scope = effectScope()
  const { made } = await onOpenPage(() => scope.run(() => useCourseLogs(() => 9))!)
  // Leaves a request under way, so the taps below wait for this one and start none of their own.
  void made.loadLogs()
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  const begun: string[] = []
  const tap = (videoId: string) =>
    void made
      .awaitLogs({ chapterId: videoId, chapterName: '', videoId })
      .then(() => begun.push(videoId))
  tap('saved')
  tap('other')
  await vi.advanceTimersByTimeAsync(3000)
  expect(begun).toEqual(['saved'])
  // Tapped at 3 seconds, it still begins at 5 and not at 8, because the wait counts from the first
  // tap.
  tap('again')
  await vi.advanceTimersByTimeAsync(2000)
  expect(begun).toEqual(['saved', 'other', 'again'])
  scope.stop()
})
