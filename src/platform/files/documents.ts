import { fetchFile, type FetchOptions } from './fetchFile'
import { saveFile } from './saveFile'
import { plugin } from '../plugins'

/**
 * Downloads a document and opens it in the phone's viewer; a browser saves it. Rejects on failure.
 */
export async function openDocument(
  { name, link }: { name: string; link: string },
  options: Omit<FetchOptions, 'url'> = {},
) {
  const address = secureAddress(link)
  const file = await fetchFile({ ...options, url: address.href })
  options.signal?.throwIfAborted()
  const named = new File([file], withEnding(name, address), { type: file.type })
  const viewer = plugin('documents')
  return viewer ? viewer.open(named) : saveFile(named)
}

/** Leaves the app's own addresses alone: they may not have https. */
function secureAddress(link: string) {
  const address = new URL(link)
  if (!/^https?:$/.test(address.protocol)) throw new Error('A document must come from the web')
  if (address.origin !== location.origin) address.protocol = 'https:'
  return address
}

/** Viewers choose by the file extension, which the school's names often lack. */
function withEnding(name: string, { pathname }: URL) {
  const ending = /\.\w+$/.exec(pathname)?.[0] ?? ''
  const plain = (name || '讲义').replace(/[/\\]/g, '_')
  return plain.toLowerCase().endsWith(ending.toLowerCase()) ? plain : plain + ending
}
