import { folderNameOf } from './folders'
import type { Ending, FromWorker, Progress, ToWorker } from './types'

/** A long lesson may take hours, but never a minute without a single byte. */
const longestSilence = 60_000
/** How long the worker gets to close its file. */
const timeToEnd = 3000

interface Saving {
  key: string
  address: string
  signal: AbortSignal
  onProgress(progress: Progress): void
}

/**
 * Saves a video file or an HLS list under a key, continuing what an earlier attempt left there.
 * Resolves once all files are closed, whatever the outcome.
 */
export function saveVideo({ key, address, signal, onProgress }: Saving) {
  const worker = new Worker(new URL('./worker/main.ts', import.meta.url), { type: 'module' })
  // oxlint-disable-next-line unicorn/require-post-message-target-origin
  const tell = (message: ToWorker) => worker.postMessage(message)

  return new Promise<Ending>((resolve) => {
    let timer: ReturnType<typeof setTimeout>
    let stoppedAs: Ending | undefined

    function wait(time: number, then: () => void) {
      clearTimeout(timer)
      timer = setTimeout(then, time)
    }
    function end(ending: Ending) {
      clearTimeout(timer)
      signal.removeEventListener('abort', abort)
      worker.terminate()
      resolve(stoppedAs ?? ending)
    }
    function stop(ending: Ending) {
      stoppedAs = ending
      tell('abort')
      wait(timeToEnd, () => end(ending))
    }
    const abort = () => stop({ kind: 'aborted' })
    const awaitBytes = () => wait(longestSilence, () => stop({ kind: 'broken', reason: 'Silence' }))

    worker.addEventListener('message', ({ data }: MessageEvent<FromWorker>) => {
      if ('ending' in data) return end(data.ending)
      if (stoppedAs) return
      awaitBytes()
      onProgress(data.progress)
    })
    worker.addEventListener('error', () => end({ kind: 'broken', reason: 'No worker' }))
    signal.addEventListener('abort', abort)
    tell({ address, folder: folderNameOf(key) })
    awaitBytes()
  })
}
