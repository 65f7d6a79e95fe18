export interface FetchOptions {
  url: string
  signal?: AbortSignal
  /** Called with whole percents. */
  onProgress?: (percent: number) => void
}

/**
 * Downloads a file, however long it takes. Aborts with `signal`; rejects if a web page comes
 * instead.
 */
export async function fetchFile({ url, signal, onProgress }: FetchOptions): Promise<Blob> {
  const response = await fetch(url, { signal: signal ?? null })
  if (response.status !== 200) throw new Error(`A file was answered with ${response.status}`)
  const length = Number(response.headers.get('content-length'))
  const chunks: BlobPart[] = []
  let received = 0
  const reader = response.body?.getReader()
  for (;;) {
    const part = await reader?.read()
    if (!part || part.done) break
    chunks.push(part.value)
    received += part.value.length
    if (length > 0) onProgress?.(Math.min(100, Math.round((received / length) * 100)))
  }
  const file = new Blob(chunks, { type: response.headers.get('content-type') ?? '' })
  if (!namesWebPage(url) && (await isWebPage(file))) throw new Error('A page came for a file')
  return file
}

const namesWebPage = (url: string) => /^[^?#]*\.html?([?#]|$)/i.test(url)

/**
 * A hotel's network answers every address with its sign-in page. One sign alone proves nothing:
 * some servers call any file HTML, and some office files are written in HTML.
 */
const isWebPage = async (file: Blob) =>
  /^$|^text\/html/.test(file.type) && /^\s*</.test(await file.slice(0, 512).text())
