/*
 * Plays videos on a simulated vendor view under fake timers and compares the positions that reach
 * the page. The simulated view loses its position at each preparation and ignores seeks until it
 * is prepared, so the tests show whether the playback restores the place itself. Time passes only
 * through `play`, which returns the reports since its last call. Most expected lists are therefore
 * shorter than the seconds played: a poll that comes before the restoring seek is dropped.
 */
import { startPhone } from '@tests/unit/phone'
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, reactive, type EffectScope } from 'vue'
import type { CCView } from '@/platform/vendors/ccView'
import { nativeView } from './nativeView'
import { useCCPlayback } from './useCCPlayback'

let scope: EffectScope | undefined
afterEach(() => {
  // Stopping removes the 'online' listener and the poll, so an old player cannot react in the next
  // test. The poll belongs to the fake timers, so this comes before the real ones return.
  scope?.stop()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** A view with a video of 600 seconds, which goes back to its beginning whenever it loads. */
async function player({
  from = 0,
  reached = 0,
  isTask = false,
  told = (position: number) => position,
} = {}) {
  await startPhone()
  vi.useFakeTimers()
  const state = { position: 0, rate: 1, isRunning: false, isPrepared: false }
  const prepare = () => {
    Object.assign(state, { position: 0, isPrepared: false })
    // `cc` is assigned further down, which works because nothing prepares before `initPlay`.
    setTimeout(() => ((state.isPrepared = true), cc.events.onPrepared()), 50)
  }
  const view: Partial<CCView> = {
    setVideoPlayInfo: prepare,
    setDefinition: prepare,
    start: () => (state.isRunning = true),
    pause: () => (state.isRunning = false),
    seekTo: (seconds) => state.isPrepared && (state.position = seconds),
    setSpeed: (rate) => (state.rate = rate),
    getDuration: (answer) => answer(600.4),
    // The position moves by one step of the rate per question, not with the clock. One poll per
    // second makes both agree.
    getCurrentPosition: (answer) =>
      answer(told((state.position += state.isRunning ? state.rate : 0))),
  }
  const { call, attach } = nativeView()
  // Methods that are not simulated become empty mocks, so calling them does not count as a failure
  // of the view.
  attach(new Proxy(view, { get: (known, name) => Reflect.get(known, name) ?? vi.fn() }) as CCView)

  const reports: number[] = []
  const video = reactive({
    videoId: 'a',
    userId: 'school',
    apiKey: 'key',
    isTask,
    reached,
    start: { initialTime: from },
  })
  const emit = (name: string, event?: unknown) =>
    name === 'timeupdate' &&
    reports.push((event as { detail: { currentTime: number } }).detail.currentTime)
  scope = effectScope()
  const cc = scope.run(() => useCCPlayback(call, video, emit, () => {}))!
  cc.initPlay()
  /** The positions reported in the next seconds. */
  const play = async (seconds: number) => {
    // The extra 50 ms cover the preparation. Polls then come at 1050, 2050 and 3050 ms, so the
    // first `play(3)` ends exactly on the third.
    await vi.advanceTimersByTimeAsync(seconds * 1000 + 50)
    return reports.splice(0)
  }
  return { ...cc, state, video, play }
}

test('A place survives every new preparation, and second 0 is never reported instead', async () => {
  const { playback, play } = await player({ from: 100 })
  // The poll at 1050 ms is dropped because second 100 is still awaited. The seek follows in the
  // same instant, and the next two polls give 101 and 102.
  expect(await play(3)).toEqual([101, 102])
  playback.chooseQuality(0)
  expect(await play(3)).toEqual([103, 104])
  dispatchEvent(new Event('online'))
  // The second event prepares the view again before the first preparation is done, and the place
  // must survive that too.
  dispatchEvent(new Event('online'))
  expect(await play(3)).toEqual([105, 106])
})

test('Every start has its own place, another one of the same video too', async () => {
  const { playback, events, video, play } = await player({ from: 100 })
  await play(0)
  Object.assign(video, { videoId: 'b', start: { initialTime: 0 } })
  expect(await play(2)).toEqual([1, 2])
  Object.assign(video, { videoId: 'c', start: { initialTime: 50 } })
  // The first poll is lost to the wait for second 50. Video 'b' began at 0 and had nothing to wait
  // for.
  expect(await play(2)).toEqual([51])
  playback.pause()
  events.onCompletion()
  await play(0)
  video.start = { initialTime: 30 }
  // The same video is not loaded again, so the seek works at once and no poll is lost.
  expect(await play(2)).toEqual([31, 32])
})

test('A paused video reports nothing, and a finished one starts again from its beginning', async () => {
  const { playback, events, play } = await player()
  await play(2)
  playback.pause()
  expect(await play(3)).toEqual([])
  events.onCompletion()
  dispatchEvent(new Event('online'))
  // The 600 comes from the completion. The returning network adds nothing, as a finished video is
  // left alone.
  expect(await play(3)).toEqual([600])
  playback.start()
  expect(await play(2)).toEqual([1, 2])
})

// On Android the view is prepared again but stays paused, while on an iPhone it is left untouched.
// The learner must see the same result.
test.each(['Android', 'iPhone'])(
  'A paused video stays paused on an %s when the network returns, and goes on at a tap',
  async (phone) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(phone)
    const { playback, play } = await player({ from: 100 })
    await play(3)
    playback.pause()
    dispatchEvent(new Event('online'))
    expect(await play(3)).toEqual([])
    expect(playback).toMatchObject({ isPlaying: false, isPaused: true, loading: false })
    playback.start()
    expect(await play(2)).toEqual([103, 104])
  },
)

test('A paused video that is dragged to its end has finished, and can be dragged back', async () => {
  const { playback, play } = await player()
  await play(2)
  playback.pause()
  playback.seek(600)
  // The video is at its end but the page has not been told, so this start completes it instead of
  // playing.
  playback.start()
  expect(playback.isPlaying).toBe(false)
  expect(await play(2)).toEqual([600])
  // Seeking back after the completion also resumes playing, without another start.
  playback.seek(300)
  expect(await play(2)).toEqual([301, 302])
})

test('A failed video continues at its place, and stays paused if it was', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { playback, events, play } = await player({ from: 100 })
  await play(3)
  events.onPlayError('网络异常')
  expect(playback).toMatchObject({ isPlaying: false, isPaused: false, hasFailed: true })
  playback.start()
  expect(await play(3)).toEqual([103, 104])
  playback.pause()
  events.onPlayError('网络异常')
  expect(playback.isPaused).toBe(true)
})

test('A view that counts whole seconds reports half ones at half speed, but not while it stalls', async () => {
  const { playback, state, play } = await player({ told: Math.floor })
  await play(0)
  playback.chooseRate(0.5)
  // The view tells 0, 1, 1, 2. Each repeated second is reported with half a second added.
  expect(await play(4)).toEqual([0.5, 1, 1.5, 2])
  state.isRunning = false
  // The first repeat gives 2 + 0.5. The second would add a full second, so it and all later ones
  // are left out.
  expect(await play(5)).toEqual([2.5])
})

// The allowed lead is twice the rate, but at least 2 seconds. Exactly that much still passes, and
// half a second more sends the view back to 0.
test.each([
  { rate: 1, lead: 2, reported: [2] },
  { rate: 1, lead: 2.5, reported: [] },
  { rate: 0.5, lead: 2, reported: [2] },
  { rate: 2, lead: 4, reported: [4] },
  { rate: 2, lead: 4.5, reported: [] },
])('A task at $rate times the speed, $lead s ahead', async ({ rate, lead, reported }) => {
  const { playback, state, play } = await player({ isTask: true })
  await play(0)
  playback.chooseRate(rate)
  // The poll itself adds one step of the rate, so the view then tells exactly `lead`.
  state.position = lead - rate
  expect(await play(1)).toEqual(reported)
  expect(state.position).toBe(reported[0] ?? 0)
})

test('In a task the learner can only seek within what they have watched', async () => {
  const { playback, state, play } = await player({ from: 100, isTask: true })
  await play(2)
  // Playing has reached 101, so 102 and 600 are refused and the view stays where it was.
  const arrivals = [30, 101, 102, 600].map((second) => (playback.seek(second), state.position))
  expect(arrivals).toEqual([30, 101, 101, 101])
})

test('In a task that opens at a note, the learner can seek up to their furthest place', async () => {
  const { playback, state, play } = await player({ from: 20, reached: 300, isTask: true })
  await play(2)
  // The page's own seek backwards must not lower the limit of 300.
  playback.seekTo(10)
  const arrivals = [300, 301].map((second) => (playback.seek(second), state.position))
  expect(arrivals).toEqual([300, 300])
})

test("A failing view is logged without the account's key", () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { call, attach } = nativeView()
  const setVideoPlayInfo = (info: object) => {
    throw new Error(`Cannot play ${JSON.stringify(info)}`)
  }
  attach({ setVideoPlayInfo } as unknown as CCView)
  const info = { videoId: 'a', userId: 'school', apiKey: 'secret', verificationCode: '' }
  expect(call('setVideoPlayInfo', info, () => {})).toBe(false)
  // The log has to name the method that failed, but the error text is left out because it repeats
  // the arguments.
  expect(warn.mock.calls.join()).toMatch(/^(?!.*secret).*setVideoPlayInfo/)
})
