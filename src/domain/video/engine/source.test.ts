import { expect, test, vi } from 'vitest'
import { attachList } from './source'

const library = vi.hoisted(() => ({ fail: (_event: string, _error: object) => {} }))
vi.mock('hls.js/light', () => ({
  default: class {
    static isSupported = () => true
    static Events = { ERROR: 'hlsError' }
    on = (_event: string, heard: typeof library.fail) => (library.fail = heard)
    loadSource() {}
    attachMedia() {}
  },
}))

test('A lesson whose next piece does not come plays what it has before it fails', async () => {
  vi.stubGlobal('MediaSource', {})
  const video = document.createElement('video')
  const failed = vi.fn()
  const { signal } = new AbortController()
  await attachList(video, 'lesson.m3u8', { signal, failed })
  const error = { fatal: true, details: 'fragLoadError' }

  Object.defineProperty(video, 'readyState', { value: video.HAVE_ENOUGH_DATA, writable: true })
  library.fail('hlsError', error)
  expect(failed).not.toHaveBeenCalled()
  video.dispatchEvent(new Event('waiting'))
  expect(failed).toHaveBeenCalledExactlyOnceWith('fragLoadError')
})
