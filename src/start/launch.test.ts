/*
 * Checks the start-up code on a simulated phone: the clean-up of leftovers, the stored server
 * list, the page named in the launch arguments and the text for the network speed.
 */
import { expect, test, vi } from 'vitest'
import { getStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { onLaunch, netSpeedText } from './launch'
import { resumeFromArguments } from './resume'

/**
 * Vitest moves vi.mock above the imports, so the spy has to be hoisted with it. Both navigation
 * functions share this spy, and the count covers either.
 */
const navigateTo = vi.hoisted(() => vi.fn(async () => {}))
vi.mock('@/platform/pages/navigate', () => ({ navigateTo, openPath: navigateTo }))

test('A launch resets what a killed run has left behind', async () => {
  // The item with 2 is dropped as saved, 1 goes back to 0 to wait again, and -1 stays as it is.
  const downloadingArr = [2, 1, -1].map((downloadStatus) => ({ downloadStatus }))
  const store = await startPhone({ is_auth_wait: true, login_auth_401: 1, downloadingArr })
  onLaunch({ query: {} })
  expect(getStorage('is_auth_wait')).toBe(false)
  expect(getStorage('login_auth_401')).toBe(0)
  expect(store.downloadingArr.map((item) => item.downloadStatus)).toEqual([0, -1])
})

test.each([
  ['A new list of servers replaces the old one', 200, 'new'],
  ['An error page does not', 404, 'old'],
])('%s', async (_, status, kept) => {
  answerWith(() => new Response('new', { status }))
  const store = await startPhone({ tf6e41j: 'old' })
  await store.loadServerUrls()
  expect(getStorage('tf6e41j')).toBe(kept)
})

// The stub reads the variable at each call, so the loop can swap in text that is not JSON and a
// bare null. Neither may throw or navigate.
test('A page named by another program opens once', async () => {
  const store = await startPhone()
  let text = '{"page":"/packages/course/views/coursePlay/coursePlay?id=1","currentPosition":42}'
  vi.stubGlobal('phonePlugins', { runtime: { launchArguments: () => text } })
  resumeFromArguments()
  resumeFromArguments()
  for (text of ['no record', 'null']) resumeFromArguments()
  expect(navigateTo).toHaveBeenCalledTimes(1)
  expect(store.currentTvVolume).toBe(42)
})

test.each([
  [512, '512KB/s'],
  [1024, '1024KB/s'],
  [2048, '2.00MB/s'],
])('%i reads as %s', (bytes, text) => {
  expect(netSpeedText(bytes)).toBe(text)
})
