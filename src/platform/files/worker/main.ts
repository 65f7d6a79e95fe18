/*
 * Waits for a message with an address and a folder, lets transfer download into that folder, and
 * posts progress on the way. One ending follows, whether the transfer returns or throws. An
 * "abort" message can come in between, because the download leaves the thread free while it waits.
 */
import { pathOf, videosFolder } from '../folders'
import type { Ending, FromWorker, Progress, ToWorker } from '../types'
import { diskAt, isDiskFull } from './disk'
import { Refusal } from './line'
import { transfer } from './transfer'

/*
 * Runs one download. Only a worker can write straight into a file, and it keeps the pages smooth.
 */

const reportEvery = 100
/**
 * It cannot be reset, so after an abort this worker is of no use for another download.
 */
const stopper = new AbortController()
// oxlint-disable-next-line unicorn/require-post-message-target-origin
const tell = (message: FromWorker) => postMessage(message)

addEventListener('message', async ({ data }: MessageEvent<ToWorker>) => {
  // An abort gets no reply of its own: the ending comes from the download that it interrupts.
  if (data === 'abort') stopper.abort()
  else tell({ ending: await save(data.address, data.folder).catch(endingOf) })
})

async function save(address: string, name: string): Promise<Ending> {
  const folder = await (await videosFolder()).getDirectoryHandle(name, { create: true })
  const job = { disk: diskAt(folder), signal: stopper.signal, report }
  const { file, size } = await transfer(address, job)
  return { kind: 'saved', path: pathOf(name, file), size }
}

let reportedAt = -Infinity
function report(progress: Progress) {
  // A report that comes too early is dropped, not postponed, so the last one may stop short of 100
  // percent.
  if (performance.now() - reportedAt < reportEvery) return
  reportedAt = performance.now()
  tell({ progress })
}

/**
 * An abort comes out as "broken" here, and saveVideo puts its own ending in place of it.
 */
function endingOf(error: unknown): Ending {
  if (isDiskFull(error)) return { kind: 'diskFull' }
  return { kind: error instanceof Refusal ? 'refused' : 'broken', reason: String(error) }
}
