import { fetchFile, type FetchOptions } from './fetchFile'
import { saveFile } from './saveFile'
import { plugin } from '../plugins'

/** Fetches a document and hands it to the phone's viewer; a browser saves it. Rejects otherwise. */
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

/** The app's own address is left alone: it may have no https. */
function secureAddress(link: string) {
  const address = new URL(link)
  if (!/^https?:$/.test(address.protocol)) throw new Error('A document must come from the web')
  if (address.origin !== location.origin) address.protocol = 'https:'
  return address
}

/** Viewers go by the ending, and the school's names often have none. */
function withEnding(name: string, { pathname }: URL) {
  const ending = /\.\w+$/.exec(pathname)?.[0] ?? ''
  const plain = (name || '讲义').replace(/[/\\]/g, '_')
  return plain.toLowerCase().endsWith(ending.toLowerCase()) ? plain : plain + ending
}
