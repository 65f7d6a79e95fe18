/*
 * Drives the playback of a course with three lessons, a player that does nothing and a service
 * that answers at once or when a test lets it. `playFirst` opens the page and starts the first
 * lesson. The tests then report times, ends, failures and taps as `CourseHead` would, and look at
 * which video is loaded and where it begins. `askedFor` shows which addresses were requested, and
 * so also which starts were dropped early.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import type { Chapter } from '@/domain/course/chapter'
import { sendOwed } from '@/request/owed'
import { onOpenPage } from '@tests/unit/openPage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import type { VideoLog } from '../records/videoLog'
import { openChapterPage } from '../start/openChapterPage'
import { useCoursePlayback, type CoursePlayback } from './useCoursePlayback'

vi.mock('@/platform/feedback')
// Replaced so that no page opens and the tests can read the arguments of the call.
vi.mock('../start/openChapterPage')
vi.mock('@/domain/video/engine/headStart', () => ({ elementFetching() {}, stopFetching() {} }))

const lesson = (chapterId: number): Chapter => ({
  chapterId,
  chapterName: '',
  type: 1,
  videoId: `v${chapterId}`,
})
const [first, second, third] = [lesson(1), lesson(2), lesson(3)] as const

let askedFor: string[]
/**
 * Holds back the addresses. A test that needs a slow service puts an open promise here.
 */
let answered: Promise<unknown>
beforeEach(async () => {
  await startPhone({ userInfo: { userId: 7 }, token: 't' })
  askedFor = []
  answered = Promise.resolve()
  answerWith(async ({ path, query: { videoId = '' } }) => {
    if (!path.endsWith('playUrls')) return { code: 200 }
    askedFor.push(videoId)
    await answered
    // The address is the id of the video, so `videoUrl` tells where a lesson came from: `v1` is
    // the school's address of the first one.
    return { code: 200, data: [{ definition: 'SD', playURL: videoId }] }
  })
})

/** Opens a page that plays the first lesson, with a player that only receives commands. */
async function playFirst(logs: Partial<VideoLog>[] = [], awaitLogs = () => Promise.resolve()) {
  const scope = effectScope()
  const rules = {
    page: 'play' as const,
    chapters: () => [first, second, third],
    logs: shallowRef(logs as VideoLog[]),
    awaitLogs,
    mayWatch: () => true,
    filedUnder: () => ({ courseId: 9 }),
    definitionOf: () => 'SD',
  }
  const { made: playback } = await onOpenPage(() => scope.run(() => useCoursePlayback(rules))!)
  onTestFinished(async () => {
    scope.stop()
    await sendOwed('course/9')
  })
  const nothing = () => {}
  playback.setPlayer({
    ...{ seek: nothing, play: nothing, _pause: nothing, exitFullScreen: nothing },
    isPaused: () => false,
    // Returns the last time that `reach` reported, so a renewed video continues from there.
    second: () => playback.playStartTime,
    fetchAhead: async () => {},
  })
  // Does not count as a tap and does not call `awaitLogs`, so the tests see only the waits of
  // their own taps.
  await playback.playChapter(first)
  const reach = (currentTime: number) =>
    playback.videoTime({ detail: { currentTime, duration: 600 } })
  return { playback, reach, shown: () => playback.video?.chapter.chapterId }
}

test('The next lesson follows one that has ended, and after the last comes the end', async () => {
  const { playback, reach, shown } = await playFirst()
  for (const chapterId of [2, 3]) {
    reach(600)
    await playback.videoEnd()
    expect([shown(), playback.playEnd]).toEqual([chapterId, false])
  }
  // No lesson follows the third, so it stays loaded and `playEnd` becomes true.
  await playback.videoEnd()
  expect([shown(), playback.playEnd]).toEqual([3, true])
})

test('A lesson that the learner taps wins over the one that would follow', async () => {
  const { playback, reach, shown } = await playFirst()
  let letThrough = () => {}
  answered = new Promise<void>((resolve) => (letThrough = resolve))
  reach(600)
  const steps = [playback.videoEnd(), playback.choose(third)]
  // Both starts must be waiting for their address before either gets it. The tap has raised
  // `latest`, so the answer for the second lesson is then dropped.
  await until(() => expect(askedFor).toEqual(['v1', 'v2', 'v3']))
  letThrough()
  await Promise.all(steps)
  expect(shown()).toBe(3)
})

test.each([second, third])(
  'Of two taps while the records are slow, only the last starts a lesson',
  async (tapped) => {
    const ends: (() => void)[] = []
    const wait = () => new Promise<void>((resolve) => ends.push(resolve))
    const { playback, shown } = await playFirst([], wait)
    const taps = [playback.choose(second), playback.choose(tapped)]
    // Releases both waits together. The first tap finds a newer number and never asks for an
    // address, so even two taps on the same lesson make one request.
    for (const end of ends) end()
    await Promise.all(taps)
    expect(askedFor).toEqual(['v1', tapped.videoId])
    expect(shown()).toBe(tapped.chapterId)
  },
)

/**
 * Any type that is not a video opens a page of its own instead of loading into the player.
 */
const liveClass = { ...lesson(4), type: 3 }
const begins = {
  'opens by itself': (playback: CoursePlayback) => playback.playChapter(liveClass),
  'was tapped': (playback: CoursePlayback) => playback.choose(liveClass),
}
const choices = {
  lesson: (playback: CoursePlayback) => playback.choose(second),
  'other course': (playback: CoursePlayback) => playback.giveWay(),
}
for (const [beginning, open] of Object.entries(begins))
  test.each(Object.entries(choices))(
    `A class that ${beginning} does not cover the %s that the learner has chosen since`,
    async (_name, choose) => {
      const { playback } = await playFirst()
      await open(playback)
      // The opening page receives a function, not a value, so it can ask again after a slow step
      // whether the learner still wants it.
      const isWanted = vi.mocked(openChapterPage).mock.lastCall![1]!
      expect(isWanted()).toBe(true)
      await choose(playback)
      expect(isWanted()).toBe(false)
    },
  )

test('A learner who rewinds a lesson and leaves finds it at their furthest place', async () => {
  const log = { moduleId: 1, playTime: 300, totalTime: 600, playProcess: 50 }
  const { playback, reach } = await playFirst([log])
  reach(300)
  // The position goes back to 20, but an unfinished lesson resumes at the furthest second, 300.
  reach(20)
  await playback.choose(second)
  await playback.choose(first)
  expect(playback.video).toMatchObject({ chapter: first, initialTime: 300 })
})

test('A finished lesson that is heard again goes on where the learner stopped', async () => {
  const log = { moduleId: 1, playTime: 600, totalTime: 600, playProcess: 100, playEnd: 1 }
  const { playback, reach } = await playFirst([log])
  // The record stands at the very end, 600 of 600, so the lesson begins 10 seconds before it.
  expect(playback.video).toMatchObject({ initialTime: 590 })
  reach(200)
  await playback.choose(second)
  await playback.choose(first)
  expect(playback.video).toMatchObject({ chapter: first, initialTime: 200 })

  reach(250)
  await playback.addLearningRecord()
  // The same old record would give 590 again. The 250 shows that the place where the learner
  // stopped outlives the first page.
  const tomorrow = await playFirst([log])
  expect(tomorrow.playback.video).toMatchObject({ initialTime: 250 })
  tomorrow.reach(600)
  await tomorrow.playback.choose(second)
  await tomorrow.playback.choose(first)
  // Played to its end this time, the lesson starts over.
  expect(tomorrow.playback.video).toMatchObject({ initialTime: 0 })
})

test('A saved lesson that stumbles is opened again, and one that the phone cannot play comes from the school', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const [downloadIdArr, videoPath] = [['v1'], 'saved:v-v1/video']
  const downloadArr = [{ ...first, videoPath }]
  // Replaces the phone of `beforeEach` with one that has the first lesson saved.
  await startPhone({ userInfo: { userId: 7 }, token: 't', downloadIdArr, downloadArr })
  const { playback } = await playFirst()
  const opened = playback.video
  // More than the 60 seconds of `shortestLife`, so the failure counts as a stumble and the same
  // file is opened again.
  vi.setSystemTime(Date.now() + 61_000)
  playback.videoFailed()
  await until(() => expect(playback.video).not.toBe(opened))
  expect(playback.video).toMatchObject({ videoUrl: videoPath })
  // Without a network a file that fails at once has no other source. The value holds for one
  // reading only, so the next failure is online again.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(false)
  playback.videoFailed()
  // A renewal sets `awaited` before its first pause, so its absence here proves that none has
  // begun.
  expect(playback.awaited).toBeUndefined()

  playback.videoFailed()
  await until(() => expect(playback.video).toMatchObject({ videoUrl: 'v1' }))
  // The video now has the school's address, which is neither a saved file nor older than a minute,
  // so nothing replaces it.
  playback.videoFailed()
  expect(playback.awaited).toBeUndefined()
})

test('An expired address is replaced automatically, but not one that never played', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const { playback, reach } = await playFirst()
  reach(45)
  const opened = playback.video
  playback.videoFailed()
  // The faked time has not moved since the address was found, so the failure must have another
  // reason.
  expect(playback.awaited).toBeUndefined()

  vi.setSystemTime(Date.now() + 9 * 3_600_000)
  playback.videoFailed()
  await until(() => expect(playback.video).not.toBe(opened))
  expect(playback.video).toMatchObject({ chapter: first, initialTime: 45 })
  // The new address has its own `foundAt`. A second failure right away therefore asks for nothing,
  // which keeps a broken video from asking without end.
  playback.videoFailed()
  expect(askedFor).toEqual(['v1', 'v1'])
})
