/*
 * Checks how a session turns a player's reports into seeks, plays and messages to the host.
 * `watch` starts a session on a fake player that records its steps, and each test then acts as the
 * video: it sets `at`, calls the reports and moves the fake clock. The length of 120.9 seconds
 * shows that times are rounded down.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { postToApp } from '@/hybrid/shared/postToApp'
import { startSession } from './session'
import type { PlayerReports } from './types'

vi.mock('@/hybrid/shared/postToApp')
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers().clearAllMocks())

function watch(isIos: boolean, startSecond = 30) {
  const video = { at: 0, steps: [] as string[], on: undefined as unknown as PlayerReports }
  const player = {
    play: () => video.steps.push('play'),
    pause: () => video.steps.push('pause'),
    seek: (seconds: number) => video.steps.push(`seek ${seconds}`),
    dispose: () => video.steps.push('dispose'),
    getCurrentTime: () => video.at,
    getDuration: () => 120.9,
  }
  const create = (on: PlayerReports) => {
    video.on = on
    return player
  }
  const session = startSession(create, startSecond, { playing() {}, failed() {} }, isIos)
  // `startSession` calls `create` before it returns, so `on` is filled by now.
  video.on.ready()
  return { video, session }
}

test('reports once a second while it plays, but not second 0', () => {
  const { video } = watch(false)
  expect(video.steps).toEqual(['seek 30', 'play'])
  video.on.play()
  // The second call must replace the first timer. Two timers would report second 31 twice.
  video.on.play()
  vi.advanceTimersByTime(1000)
  video.at = 31.7
  vi.advanceTimersByTime(1000)
  video.on.pause()
  vi.advanceTimersByTime(5000)
  expect(vi.mocked(postToApp).mock.calls).toEqual([
    [{ action: 'videoMessage', currentTime: 31, videoDuration: 120 }],
  ])
})

test('reports the end, and restarts a finished video from its beginning', () => {
  // The start equals the rounded length, 120, so the video counts as finished and begins at 0.
  const { video } = watch(false, 120)
  expect(video.steps).toEqual(['seek 0', 'play'])
  video.on.play()
  video.at = 120.9
  video.on.pause()
  expect(vi.mocked(postToApp).mock.calls).toEqual([
    [{ action: 'videoMessage', currentTime: 120, videoDuration: 120 }],
  ])
})

test('an iPhone seeks after it has begun, and comes back to where it was', () => {
  const { video } = watch(true)
  vi.advanceTimersByTime(500)
  video.at = 44
  video.on.play()
  // Takes two seconds: the first report reads 44, and a second later that becomes the new start.
  vi.advanceTimersByTime(2000)
  video.on.ready()
  vi.advanceTimersByTime(500)
  expect(video.steps).toEqual(['play', 'seek 30', 'play', 'seek 44'])
})

test('a released player gets no more calls', () => {
  const { video, session } = watch(true)
  video.at = 44
  video.on.play()
  session.stop()
  // Long enough for the seek after 500 ms and for several reports, if `stop` had left their timers
  // running.
  vi.advanceTimersByTime(5000)
  expect(video.steps).toEqual(['play', 'pause', 'dispose'])
  expect(postToApp).not.toHaveBeenCalled()
})
