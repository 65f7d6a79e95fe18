/*
 * Drives `openChapterPage` with a fake live SDK and a mocked `navigateTo`, and checks which page
 * opens, with which login and which values in its address. `enter` covers logins that succeed at
 * once; the later tests cover a class that is over, a login that stays silent and a missing
 * plug-in. They share one `navigateTo` mock, so those that expect no navigation clear it first.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import { toast } from '@/platform/feedback'
import type { LiveSdk } from '@/platform/live/liveSdk'
import { parseQuery } from '@/platform/pages/address'
import { navigateTo } from '@/platform/pages/navigate'
import { startPhone } from '@tests/unit/phone'
import { openChapterPage } from './openChapterPage'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/navigate')
afterEach(() => {
  delete window.phonePlugins
  vi.useRealTimers()
})

const room: Chapter = { chapterId: 1, chapterName: '', type: 3, serviceProvider: '3', liveNo: 77 }

async function enter(chapter: Partial<Chapter>) {
  const store = await startPhone()
  Object.assign(store.ccPlay, { ccOrgAppId: 'own', ccLeaderAppId: 'leader' })
  // Answers during the call itself, so the page has opened by the time `openChapterPage` resolves.
  // Live and replay share this mock; the opened page tells them apart.
  const init = vi.fn<LiveSdk['live' | 'replay']['init']>(
    (options: { success(told: object): void }) =>
      options.success({ room: { name: 'A&B' }, template: { pdfView: 1 }, viewer: { id: 'me' } }),
  )
  window.phonePlugins = { ccsdk: { live: { init }, replay: { init } } as unknown as LiveSdk }
  await openChapterPage({ ...room, ...chapter })
  const [path, query = ''] = vi.mocked(navigateTo).mock.lastCall![0].split('?')
  return { ticket: init.mock.lastCall?.[0], page: path!.split('/').at(-1), ...parseQuery(query) }
}

// The `&` in the room's name must survive the query string. Of two recordings the first is
// replayed, while a class with `liveStatus` 1 opens the player even if it has recordings. With
// `serviceProvider` 2 there is no login, hence no ticket.
test.each([
  [
    { isLeader: '0' },
    { ticket: { userId: 'own', roomId: '77' }, page: 'player', roomTitle: 'A&B', qaView: '0' },
  ],
  [
    { isLeader: '1', records: [{ id: 'r1' }, { id: 'r2' }] },
    {
      ticket: { userId: 'leader', recordId: 'r1' },
      page: 'replay',
      template_info: '{"pdfView":1}',
      viewerid: 'me',
    },
  ],
  [{ liveStatus: 1, records: [{ id: 'r1' }] }, { page: 'player' }],
  [{ serviceProvider: 2 }, { ticket: undefined, page: 'h5', vid: '77' }],
])('A live with %o opens its page with the values from the login', async (chapter, opened) => {
  expect(await enter(chapter)).toMatchObject(opened)
})

test('A class that is over has no room until its replay is ready', async () => {
  // No plug-in is set here, yet the message is about the class being over: that check comes before
  // the login.
  await startPhone()
  vi.mocked(navigateTo).mockClear()
  await openChapterPage({ ...room, liveStatus: 3, records: [] })
  expect(toast).toHaveBeenLastCalledWith('直播已结束，暂无回放')
  expect(navigateTo).not.toHaveBeenCalled()
})

test('A login without an answer times out, can be retried, and opens nothing later', async () => {
  await startPhone()
  // The clock must be faked before the login starts, or its timeout would run in real time.
  vi.useFakeTimers()
  vi.mocked(navigateTo).mockClear()
  const init = vi.fn<LiveSdk['live']['init']>()
  window.phonePlugins = { ccsdk: { live: { init } } as unknown as LiveSdk }
  void openChapterPage(room)
  await vi.advanceTimersByTimeAsync(30_000)
  expect(toast).toHaveBeenLastCalledWith('进入直播间失败,请重试')

  void openChapterPage(room)
  // Both logins have reached the SDK without an await in between. The first attempt has already
  // ended with its timeout, so its late success must not navigate; only the second may.
  const [first, second] = init.mock.calls.map(([options]) => options)
  first!.success({})
  await vi.advanceTimersByTimeAsync(0)
  expect(navigateTo).not.toHaveBeenCalled()
  second!.success({})
  await vi.advanceTimersByTimeAsync(0)
  expect(navigateTo).toHaveBeenCalledOnce()
})

test('Without the plug-in the learner sees a message and stays', async () => {
  await startPhone()
  vi.mocked(navigateTo).mockClear()
  await openChapterPage(room)
  expect(toast).toHaveBeenLastCalledWith('请在App内观看直播')
  expect(navigateTo).not.toHaveBeenCalled()
})
