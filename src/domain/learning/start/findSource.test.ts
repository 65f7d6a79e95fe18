/*
 * Runs `findSource` on a simulated phone and checks the chosen address, the player and the
 * requests that were made. Each case goes through `find`, which prepares the saved values, the
 * optional plug-in and the service's answer. A refused chapter has no source, so only `asked`
 * remains and the toast carries the reason.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import { toast } from '@/platform/feedback'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { findSource } from './findSource'

vi.mock('@/platform/feedback')
afterEach(() => delete window.phonePlugins)

async function find(ids: Partial<Chapter>, codes = 'FD SD HD', { hasCC = false, saved = {} } = {}) {
  await startPhone(saved)
  if (hasCC) window.phonePlugins = { 'HD-CCView-CCDownload': {} as never }
  // Each address equals its code, so `videoUrl` shows which one was picked. An empty string
  // matches nothing and leaves `data` undefined, as in an answer without addresses.
  const data = codes.match(/\w+/g)?.map((definition) => ({ definition, playURL: definition }))
  const calls = answerWith(() => ({ code: 200, data }))
  const source = await findSource({ chapterId: 1, chapterName: '', ...ids })
  return { ...source, asked: calls.map(({ query }) => [query.videoId, query.serviceProvider]) }
}
const both = { videoId: 'v', ccVideoId: 'c' }

// SD wins wherever it stands, otherwise the first address plays. OD has no label, so three codes
// give two definitions.
test.each([
  ['FD SD HD', 'SD', ['流畅', '高清', '超清']],
  ['LD OD HD', 'LD', ['标清', '超清']],
])('Of %s, %s plays', async (codes, videoUrl, labels) => {
  const source = await find(both, codes)
  expect(source).toMatchObject({ videoUrl, isAliVideo: true, asked: [['v', '1']] })
  expect(source.definitions?.map(({ label }) => label)).toEqual(labels)
})

test('With the plug-in a chapter plays through CC, unless it is saved', async () => {
  expect(await find(both, '', { hasCC: true })).toMatchObject({
    isAliVideo: false,
    asked: [['c', '3']],
  })
  const saved = { downloadIdArr: ['v'], downloadArr: [{ ...both, videoPath: 'file' }] }
  expect(await find(both, 'SD', { hasCC: true, saved })).toMatchObject({
    isAliVideo: true,
    videoUrl: 'file',
    definitions: [{ label: '超清', value: 'HD' }],
    asked: [],
  })
})

test('A saved chapter whose file is gone plays from the service, if there is a network', async () => {
  // The id is listed as saved, but no entry holds a file path, so the search falls through to the
  // service.
  const saved = { downloadIdArr: ['v'] }
  expect(await find(both, 'SD', { saved })).toMatchObject({ videoUrl: 'SD', asked: [['v', '1']] })
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(false)
  expect(await find(both, 'SD', { saved })).toEqual({ asked: [] })
  expect(toast).toHaveBeenLastCalledWith('离线视频找不到')
})

// The first case is refused before any request, the second after an answer without addresses, the
// third because its only id needs the plug-in.
test.each([
  ['该视频没有上传', {}, 'SD', {}],
  ['该视频没有上传', both, '', {}],
  ['当前版本不支持，请下载最新版本', { ccVideoId: 'c' }, 'SD', {}],
])('Says %s and has no source', async (why, ids, codes, saved) => {
  expect((await find(ids, codes, { saved })).videoUrl).toBeUndefined()
  expect(toast).toHaveBeenLastCalledWith(why)
})
