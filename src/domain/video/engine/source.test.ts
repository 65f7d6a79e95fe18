import { expect, test, vi } from 'vitest'
import { attachList } from './source'

/**
 * `vi.mock` is moved above the imports, so what its factory uses must be hoisted too.
 */
const library = vi.hoisted(() => ({ fail: (_event: string, _error: object) => {} }))
vi.mock('hls.js/light', () => ({
  default: class {
    static isSupported = () => true
    static Events = { ERROR: 'hlsError' }
    /**
     * Keeps the handler that `attachList` registers, for the tests to call.
     */
    on = (_event: string, heard: typeof library.fail) => (library.fail = heard)
    loadSource() {}
    attachMedia() {}
    destroy() {}
  },
}))

async function playList() {
  // Without it, `attachList` could return false before it loads the library.
  vi.stubGlobal('MediaSource', {})
  const video = document.createElement('video')
  const [failed, unreadable] = [vi.fn(), vi.fn()]
  const { signal } = new AbortController()
  await attachList(video, 'lesson.m3u8', { signal, failed, unreadable })
  return { video, failed, unreadable }
}

test('A list that its host lets no page read goes to the browser, but not a missing one', async () => {
  const { failed, unreadable } = await playList()
  library.fail('hlsError', { fatal: true, response: { code: 404 } })
  expect([failed.mock.calls.length, unreadable.mock.calls.length]).toEqual([1, 0])
  library.fail('hlsError', { fatal: true, response: { code: 0 } })
  expect([failed.mock.calls.length, unreadable.mock.calls.length]).toEqual([1, 1])
})

test('A lesson whose next piece does not come plays what it has before it fails', async () => {
  const { video, failed } = await playList()
  const error = { fatal: true, details: 'fragLoadError' }

  // `readyState` is read-only, so the element gets its own property. With enough data loaded, the
  // failure is held back until the video reports that it is waiting.
  Object.defineProperty(video, 'readyState', { value: video.HAVE_ENOUGH_DATA, writable: true })
  library.fail('hlsError', error)
  expect(failed).not.toHaveBeenCalled()
  video.dispatchEvent(new Event('waiting'))
  expect(failed).toHaveBeenCalledExactlyOnceWith('fragLoadError')
})
