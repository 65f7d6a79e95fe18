import { videoFile } from '../folders'
import { isList } from '../hlsList'
import { readNote, writeNote, type Job } from './job'
import { ask, askWhole, chunksOf, counted, peek, Refusal, textOf, whole } from './line'
import { transferList } from './transferList'

/** Saves the file or list at an address. Returns the name of the file to play, and the size. */
export async function transfer(address: string, job: Job) {
  const { version, total = 0 } = await readNote(job.disk)
  // If the file is complete, ask for its last byte: a range cannot be empty.
  const from = version ? Math.min(await job.disk.sizeOf(videoFile), total - 1) : 0
  if (from > 0) {
    const range = { Range: `bytes=${from}-`, 'If-Range': version! }
    // A server may allow plain requests from other sites, but none with these headers.
    const rest = await ask(address, job.signal, range).catch(() => undefined)
    if (rest?.status === 206 && versionOf(rest) === version && from + lengthOf(rest) === total)
      return writeFile(chunksOf(rest), from, total, job)
    if (rest && rest.status !== 206 && rest.status !== 416) return begin(whole(rest), address, job)
    await rest?.body?.cancel()
  }
  return begin(await askWhole(address, job.signal), address, job)
}

async function begin(answer: Response, address: string, job: Job) {
  const { beginning, chunks } = await peek(answer)
  if (isList(beginning)) return transferList(await textOf(chunks), answer.url || address, job)
  // Probably a hotel's sign-in page, or an error that was sent with status 200.
  if (/^\s*[<{]/.test(beginning)) throw new Refusal('Not a video')

  const total = lengthOf(answer)
  job.report({ percent: 0, written: 0, received: 0, expected: total })
  await job.disk.empty()
  await writeNote(job.disk, { version: versionOf(answer), total })
  return writeFile(chunks, 0, total, job)
}

async function writeFile(chunks: AsyncIterable<Uint8Array>, from: number, total: number, job: Job) {
  let written = from
  function count(bytes: number) {
    written += bytes
    const percent = total ? Math.min(100, Math.floor((written * 100) / total)) : 0
    job.report({ percent, written, received: written - from, expected: total })
  }
  count(0)
  await job.disk.write(videoFile, counted(chunks, count), from)
  if (written < total) throw new Error(`Only ${written} of ${total} bytes came`)
  return { file: videoFile, size: written }
}

const lengthOf = (answer: Response) => Number(answer.headers.get('content-length'))

/** A weak ETag does not promise the same bytes. */
function versionOf({ headers }: Response) {
  const etag = headers.get('etag')
  return (etag?.startsWith('"') ? etag : headers.get('last-modified')) ?? undefined
}
