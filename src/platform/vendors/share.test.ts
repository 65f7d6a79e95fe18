/*
 * Takes `shareLink` through a rejection, the browser's sheet and the phone's plugin in one test,
 * whose stubs build up, so the order of the steps matters.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { shareLink } from './share'

const link = { href: 'https://school.example/mobile/?id=7', title: '课程' }

afterEach(() => {
  delete window.phonePlugins
  vi.unstubAllGlobals()
})

test('A link opens on the phone or else in the browser, and never fails silently', async () => {
  await expect(shareLink('WXSceneSession', link)).rejects.toThrow()

  const share = vi.fn(async () => {})
  vi.stubGlobal('navigator', { share })
  share.mockRejectedValueOnce(new DOMException('Share canceled', 'AbortError'))
  await shareLink('WXSceneSession', link)
  expect(share).toHaveBeenCalledWith(expect.objectContaining({ url: link.href }))

  const send = vi.fn(async () => {})
  window.phonePlugins = { share: { send, answerMenu: vi.fn() } }
  await shareLink('WXSenceTimeline', link)
  expect(send).toHaveBeenCalledWith('WXSenceTimeline', link)
  // The browser's stub is still in place, so one call in total shows that the plugin goes first.
  expect(share).toHaveBeenCalledOnce()
})
