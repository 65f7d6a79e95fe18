/*
 * Drives the download queue against mocked file transfers and school answers, and checks the
 * queue, the stored lists and the removal of files. Before each test the store is started with
 * member 7 signed in, and `calls` and `transfers` are set anew. A request to save a video lands in
 * `transfers` and stays open until the test calls its `end` or its signal is aborted. So a test
 * chooses the moment at which a pause, a deletion or a sign-out falls.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { lastingModal } from '@/platform/feedback'
import { removeVideo, removeVideosBut } from '@/platform/files/removeSaved'
import { saveVideo } from '@/platform/files/saveVideo'
import type { Ending } from '@/platform/files/types'
import { getStorage, openStorage, setStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import { dropEmptyCourses } from './courses'
import {
  downloadResume,
  downloadStop,
  downloadVideo,
  downloadVideoArr,
  removeDownloads,
} from './queue'
import { deleteFile, removeUnlisted } from './removal'

vi.mock('@/platform/feedback')
vi.mock('@/platform/files/saveVideo')
vi.mock('@/platform/files/removeSaved')
vi.mock('./offlinePages')

/**
 * The chapter id equals the only video id given, so tests can compare it with the key. Courses 9
 * and 1 differ, as for a lesson saved through a package.
 */
const item = (videoId: string, ccVideoId = ''): DownloadItem => ({
  chapterId: videoId || ccVideoId,
  chapterName: videoId,
  videoId,
  ccVideoId,
  courseId: 9,
  selectCourseId: 1,
})
const saved: Ending = { kind: 'saved', path: 'saved:v/video', size: 5 }

let store: RootStore
let calls: Call[]
let source: (call: Call) => unknown
let transfers: (Parameters<typeof saveVideo>[0] & { end(ending: Ending): void })[]

const statuses = () => store.downloadingArr.map(({ downloadStatus }) => downloadStatus)
/**
 * Counts from 1, and waits because the lists are refreshed and the address is requested before a
 * transfer starts.
 */
async function transfer(number: number) {
  await until(() => expect(transfers).toHaveLength(number))
  return transfers[number - 1]!
}
const idle = () => until(() => expect(store.isDownloading).toBe(false))

beforeEach(async () => {
  vi.resetAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  Object.assign(navigator, { storage: { getDirectory() {} } })
  store = await startPhone({ userInfo: { userId: 7 }, token: 't' })
  source = () => ({ code: 200, data: 'https://video.example/a.mp4' })
  // Looks `source` up at each call, so that a test can change the answer midway.
  calls = answerWith((call) => source(call))
  transfers = []
  vi.mocked(saveVideo).mockImplementation(
    (asked) =>
      new Promise((end) => {
        transfers.push({ ...asked, end })
        // The abort takes effect a timer later. If the test calls `end` before that, its ending
        // wins, because a promise settles once.
        asked.signal.addEventListener('abort', () => setTimeout(end, 0, { kind: 'aborted' }))
      }),
  )
})
afterEach(async () => {
  downloadStop()
  // Gives aborted transfers time to settle before the next test resets the mocks.
  await new Promise((resolve) => setTimeout(resolve, 20))
  vi.unstubAllGlobals()
})

test('A video is queued once, and again after its download was deleted', async () => {
  downloadVideoArr([item('a'), item('a'), item('', 'c1'), item('', 'c2')])
  // Shares only `c1` with a queued record, which is enough to count as the same video.
  downloadVideo(item('other', 'c1'))
  expect(statuses()).toEqual([1, 0, 0])
  for (const number of [1, 2, 3]) (await transfer(number)).end(saved)
  await idle()
  expect(getStorage('downloadIdArr')).toEqual(['a', 'c1', 'c2'])

  await deleteFile(item('a'))
  downloadVideoArr([item('a'), item('', 'c1')])
  // The two finished records stay in the queue as 2, `c1` is not queued again, and `a` starts anew
  // at the end.
  expect(statuses()).toEqual([2, 2, 1])
  expect(store.downloadArr.map(({ chapterId }) => chapterId)).toEqual(store.downloadIdArr)
})

test('A long course is queued in one step, and each of its videos a single time', () => {
  const storing = vi.spyOn(store, 'setDownloadingArr')
  const course = Array.from({ length: 300 }, (_, place) => item(`v${place}`, `c${place}`))
  // The two extra records repeat `c5` and `v7`, each by one id alone, so 302 records leave 300.
  downloadVideoArr([...course, item('', 'c5'), item('v7')])
  expect(store.downloadingArr).toHaveLength(300)
  expect(storing.mock.calls.length).toBeLessThan(5)
})

test('A video that is deleted as its last bytes arrive does not come back', async () => {
  downloadVideo(item('a'))
  const last = await transfer(1)
  removeDownloads([item('a')])
  // Arrives before the abort does, so the download goes on to `finish`, which must see that the
  // record was deleted.
  last.end(saved)
  await idle()
  expect(store.downloadIdArr).toEqual([])
  await until(() => expect(removeVideo).toHaveBeenCalledWith('a'))
})

test.each([
  ['paused', downloadStop],
  ['deleted', () => removeDownloads([item('a')])],
  ['signed out', () => store.clearUserInfo()],
])('Nothing is downloaded for a record that is %s while its address is loading', async (_, act) => {
  const answer = source
  // Acts while the address is being requested, so the check after the answer has to stop the
  // download.
  source = (call) => (act(), answer(call))
  downloadVideo(item('a'))
  await idle()
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(calls).toHaveLength(1)
  expect(transfers).toEqual([])
})

test('A pause followed at once by a start runs one transfer after the other', async () => {
  downloadVideoArr([item('a'), item('b')])
  const paused = await transfer(1)
  downloadStop()
  downloadResume()
  const again = await transfer(2)
  // `a` runs again from the front while `b` still waits. The pause must leave the unfinished file
  // in place.
  expect([paused.signal.aborted, again.key, statuses()]).toEqual([true, 'a', [1, 0]])
  expect(removeVideo).not.toHaveBeenCalled()
})

test('After a sign-out the running transfer finishes, and stays out of the queue', async () => {
  downloadVideoArr([item('a'), item('b')])
  const running = await transfer(1)
  store.clearUserInfo()
  // The first progress report always calls `storeQueue`, which must not bring the cleared queue
  // back.
  running.onProgress({ percent: 50, written: 1, received: 1, expected: 2 })
  running.end(saved)
  await idle()
  expect([store.downloadIdArr, store.downloadingArr]).toEqual([['a'], []])
})

test('A download whose address expires continues with a new one', async () => {
  downloadVideo(item('a'))
  const first = await transfer(1)
  // Bytes have arrived, so the refusal leads to a request for a new address. The second transfer
  // receives none, so its refusal is final.
  first.onProgress({ percent: 50, written: 5, received: 5, expected: 9 })
  source = () => ({ code: 200, data: 'https://video.example/a.mp4?new' })
  first.end({ kind: 'refused', reason: 'Status 403' })
  const second = await transfer(2)
  expect(second.address).toBe('https://video.example/a.mp4?new')
  second.end({ kind: 'refused', reason: 'Status 403' })
  await idle()
  expect(transfers).toHaveLength(2)
})

test('Failed downloads that the learner does not retry leave the queue with their files', async () => {
  // The learner declines to try again.
  vi.mocked(lastingModal).mockResolvedValue(false)
  downloadVideo(item('a'))
  ;(await transfer(1)).end({ kind: 'refused', reason: 'Status 404' })
  await idle()
  expect(store.downloadingArr).toEqual([])
  await until(() => expect(removeVideo).toHaveBeenCalledWith('a'))
})

test('A download whose lists do not reach the disk is not done', async () => {
  downloadVideo(item('a'))
  const running = await transfer(1)
  const put = IDBObjectStore.prototype.put
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    ...given
  ) {
    // Fails just the writes that contain a finished record, so `changeLists` resolves with false.
    // The file is then removed, and the record waits in the queue as 0.
    if (String(given[0]).includes('videoPath')) throw new DOMException('', 'QuotaExceededError')
    return put.apply(this, given)
  })
  running.end(saved)
  await idle()
  full.mockRestore()
  expect([statuses(), store.downloadArr, getStorage('downloadIdArr')]).toEqual([[0], [], []])
  expect(removeVideo).toHaveBeenCalledWith('a')
})

test('A lesson that another window has saved is not downloaded again or overwritten', async () => {
  // Bypasses the store's setters. The download of `a` finds it when it refreshes the lists, and
  // ends before any transfer, so the first transfer is `b`.
  setStorage('downloadArr', [item('a')])
  setStorage('downloadIdArr', ['a'])
  downloadVideoArr([item('a'), item('b')])
  ;(await transfer(1)).end(saved)
  await idle()
  expect([transfers[0]!.key, getStorage('downloadIdArr')]).toEqual(['b', ['a', 'b']])
})

test('A file that cannot be removed keeps its record and its course', async () => {
  store.addDownloadArr(item('a'))
  store.setDownloadCourseArr([{ courseId: 1 }, { courseId: 2 }, { courseId: 3 }])
  vi.mocked(removeVideo).mockRejectedValue(new DOMException('In use'))
  expect(await deleteFile(item('a'))).toBe(false)
  // Course 1 stays for the record that was kept, 2 goes, and 3 was not asked about. The ids match
  // although they are text here.
  await dropEmptyCourses(['1', '2'])
  expect(store.downloadIdArr).toEqual(['a'])
  expect(store.downloadCourseArr).toEqual([{ courseId: 1 }, { courseId: 3 }])
})

test('No file is removed if the lists cannot be read', async () => {
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('Not allowed', 'SecurityError')
  })
  // Opens the storage again, now without a database. Lists that merely look empty must not make
  // every file count as unlisted.
  await openStorage()
  await removeUnlisted()
  expect(removeVideosBut).not.toHaveBeenCalled()
})

test('A download that ends under another member does not count as theirs', async () => {
  downloadVideoArr([item('a'), item('b')])
  ;(await transfer(1)).end(saved)
  const second = await transfer(2)
  // Changes the member while `b` is running. `finish` reports a download only if its member is
  // still signed in, so just `a` is logged.
  store.userInfo = { userId: 8 }
  second.end(saved)
  await idle()
  const logged = calls.filter(({ path }) => path.includes('videoDownloadLog'))
  expect(logged.map(({ body }) => body)).toMatchObject([{ userId: 7, chapterId: 'a' }])
})
