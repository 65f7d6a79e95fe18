import { fetchFile, type FetchOptions } from './fetchFile'
import { copyFileLink } from './openOutside'
import { saveFile, savesFiles } from './saveFile'
import { plugin } from '../plugins'

/**
 * Downloads a document and opens it in the phone's viewer; a browser saves it. Where it cannot, the
 * learner gets the link, and this resolves with false. Rejects on failure.
 */
export async function openDocument(
  { name, link }: { name: string; link: string },
  options: Omit<FetchOptions, 'url'> = {},
) {
  const address = secureAddress(link)
  const viewer = plugin('documents')
  if (!viewer && !savesFiles()) {
    await copyFileLink(address.href)
    return false
  }
  const file = await fetchFile({ ...options, url: address.href })
  options.signal?.throwIfAborted()
  const named = new File([file], withEnding(name, address), { type: file.type })
  if (viewer) await viewer.open(named)
  else saveFile(named)
  return true
}

/** Schools name files like "C#讲义.pdf" and "100%通关.pdf", where "#" and "%" belong to the name. */
const escaped = (link: string) =>
  link
    .replace(/%(?![\da-f]{2})/gi, '%25')
    .replace(/^.*?\.[a-z]\w{1,4}(?=[?#]|$)/i, (file) => file.replaceAll('#', '%23'))

/** Leaves the app's own addresses alone: they may not have https. */
function secureAddress(link: string) {
  const address = new URL(escaped(link))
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
