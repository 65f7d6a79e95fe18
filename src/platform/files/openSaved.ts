import { listFile, partsOf, readFile, videosFolder } from './folders'
import { addressesIn, withAddresses } from './hlsList'

interface OpenedVideo {
  address: string
  /** An HLS list, which the video element cannot read by itself. */
  isList: boolean
  /** Revokes the address. */
  close(): void
}

/** False only when the file is known to be missing. */
export async function isThere(path: string) {
  try {
    const { folder, file } = partsOf(path)
    await readFile(await (await videosFolder()).getDirectoryHandle(folder), file)
    return true
  } catch (error) {
    return (error as DOMException).name !== 'NotFoundError'
  }
}

/**
 * Returns an address that plays a saved video without reading it into memory. Rejects if it is
 * gone.
 */
export async function openSaved(path: string): Promise<OpenedVideo> {
  const { folder: folderName, file } = partsOf(path)
  const folder = await (await videosFolder()).getDirectoryHandle(folderName)
  const made: string[] = []

  function addressFor(content: Blob | string, type: string) {
    made.push(URL.createObjectURL(new Blob([content], { type })))
    return made.at(-1)!
  }

  async function open(name: string): Promise<string> {
    const content = await readFile(folder, name)
    if (!name.endsWith('.m3u8')) return addressFor(content, 'video/mp4')
    const list = await content.text()
    const opened = addressesIn(list).map(async (piece) => [piece, await open(piece)] as const)
    await Promise.allSettled(opened)
    const addresses = new Map(await Promise.all(opened))
    const playable = withAddresses(list, (piece) => addresses.get(piece)!)
    return addressFor(playable, 'application/vnd.apple.mpegurl')
  }

  const close = () => made.splice(0).forEach((address) => URL.revokeObjectURL(address))
  try {
    return { address: await open(file), isList: file === listFile, close }
  } catch (error) {
    close()
    throw error
  }
}
