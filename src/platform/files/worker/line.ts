export class Refusal extends Error {}

/** A worker does not inherit the page's policy (`start/fetchByHttps`). */
const secured = (address: string) =>
  location.protocol === 'https:' ? address.replace(/^http:/i, 'https:') : address

/** Bypasses the browser's cache, which would store every lesson a second time. */
export const ask = (address: string, signal: AbortSignal, headers?: HeadersInit) =>
  fetch(secured(address), { signal, headers, cache: 'no-store' })

export const askWhole = async (address: string, signal: AbortSignal) =>
  whole(await ask(address, signal))

export function whole(answer: Response) {
  if (answer.status !== 200) throw new Refusal(`Status ${answer.status}`)
  return answer
}

export async function* chunksOf(answer: Response) {
  const reader = answer.body!.getReader()
  for (let part = await reader.read(); !part.done; part = await reader.read()) yield part.value
}

/** Reports each chunk after it has been handled. */
export async function* counted(chunks: AsyncIterable<Uint8Array>, count: (bytes: number) => void) {
  for await (const chunk of chunks) {
    yield chunk
    count(chunk.length)
  }
}

/** Reads the first text of a response body, and returns the whole body for further use. */
export async function peek(answer: Response) {
  const rest = chunksOf(answer)
  const { value: first } = await rest.next()
  if (!first) throw new Refusal('Empty')
  async function* chunks() {
    yield first as Uint8Array
    yield* rest
  }
  return { beginning: new TextDecoder().decode(first.subarray(0, 64)), chunks: chunks() }
}

export async function textOf(chunks: AsyncIterable<Uint8Array>) {
  const decoder = new TextDecoder()
  let text = ''
  for await (const chunk of chunks) text += decoder.decode(chunk, { stream: true })
  return text
}
