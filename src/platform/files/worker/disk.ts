import { namesIn, readFile } from '../folders'
import { openForWriting } from './openForWriting'

/** The folder of one video. */
export interface Disk {
  /** 0 for a file that is not there. */
  sizeOf(name: string): Promise<number>
  readText(name: string): Promise<string>
  /** Keeps the first `from` bytes of the file and writes after them. */
  write(name: string, chunks: Chunks, from?: number): Promise<void>
  empty(): Promise<void>
}

type Chunks = AsyncIterable<Uint8Array> | Iterable<Uint8Array>

const noRoom = 'QuotaExceededError'
export const isDiskFull = (error: unknown) => (error as DOMException | undefined)?.name === noRoom

export function diskAt(folder: FileSystemDirectoryHandle): Disk {
  const read = (name: string) => readFile(folder, name).catch(() => new Blob())
  return {
    sizeOf: async (name) => (await read(name)).size,
    readText: async (name) => (await read(name)).text(),
    async write(name, chunks, from = 0) {
      const handle = await folder.getFileHandle(name, { create: true })
      const file = await openForWriting(handle)
      try {
        await file.truncate(from)
        let at = from
        for await (const chunk of chunks) {
          // When a private window is full it throws nothing, but returns the wrong count.
          if ((await file.write(chunk, { at })) !== chunk.length)
            throw new DOMException('Full', noRoom)
          at += chunk.length
        }
        await file.flush()
      } finally {
        await file.close()
      }
    },
    async empty() {
      for (const name of await namesIn(folder)) await folder.removeEntry(name)
    },
  }
}

export const writeText = (disk: Disk, name: string, text: string) =>
  disk.write(name, [new TextEncoder().encode(text)])
