// @vitest-environment node
import { beforeEach, expect, test, vi } from 'vitest'
import type { Disk } from './disk'
import { Refusal } from './line'
import { transfer } from './transfer'

/**
 * Contents by file name. They outlast a call of save, so a second call finds what the first one
 * left. All bodies are ASCII, so the length of a text is also its size in bytes.
 */
let files: Record<string, string>
const disk: Disk = {
  sizeOf: async (name) => files[name]?.length ?? 0,
  readText: async (name) => files[name] ?? '',
  empty: async () => void (files = {}),
  async write(name, chunks, from = 0) {
    // Cuts the file before the first chunk arrives, as the real disk does, so a write from 0
    // replaces it.
    files[name] = (files[name] ?? '').slice(0, from)
    for await (const chunk of chunks) files[name] += new TextDecoder().decode(chunk)
  },
}

type Server = (path: string, headers: Headers) => Response
let asked: string[]
/** Saves on a page that came by https, where the browser blocks all other addresses. */
function save(address: string, server: Server) {
  // Starts afresh with each save, so after a second attempt it shows only what that one asked for.
  asked = []
  vi.stubGlobal('location', { protocol: 'https:' })
  vi.stubGlobal('fetch', async (url: string, { headers }: RequestInit) => {
    if (!url.startsWith('https:')) throw new TypeError('Mixed content')
    asked.push(new URL(url).pathname)
    return server(asked.at(-1)!, new Headers(headers))
  })
  const job = { disk, signal: new AbortController().signal, report() {} }
  return transfer(`http://video.example${address}`, job)
}
/**
 * A length above that of the body stands for a download that broke off: "0123" with a length of 10
 * is 4 of 10 bytes.
 */
const file = (body: string, etag = '"1"', status = 200, length = body.length) =>
  new Response(body, { status, headers: { etag, 'content-length': String(length) } })

beforeEach(() => void (files = {}))

/**
 * Inside the async fetch this becomes a rejection, as when a browser blocks a call.
 */
function forbidden(): Response {
  throw new TypeError('Failed to fetch')
}

/**
 * Gives the prepared answer only to a request for the bytes from 4 on that is tied to the ETag
 * "1". Any other request gets a new file in capitals, so capitals on the disk mean that the
 * download began again.
 */
const ranged =
  (toRange: () => Response): Server =>
  (_path, headers) =>
    headers.get('range') === 'bytes=4-' && headers.get('if-range') === '"1"'
      ? toRange()
      : file('ABCDEFGHIJ', '"2"')

// Only the first answer may be appended. The third has another ETag, and the fourth brings 2 bytes
// where 6 are left, so appending either would mix or damage the file.
test.each([
  ['the rest', () => file('456789', '"1"', 206), '0123456789'],
  ['the whole file', () => file('abcdefghij'), 'abcdefghij'],
  ['the rest of another file', () => file('EFGHIJ', '"2"', 206), 'ABCDEFGHIJ'],
  ['another stretch', () => file('89', '"1"', 206), 'ABCDEFGHIJ'],
  ['no such range', () => file('', '"2"', 416), 'ABCDEFGHIJ'],
  ['nothing, as it allows no such call', forbidden, 'ABCDEFGHIJ'],
])('A file was interrupted, and the server answers the range with %s', async (_, answer, whole) => {
  await expect(save('/a.mp4', () => file('0123', '"1"', 200, 10))).rejects.toThrow('4 of 10')
  expect(await save('/a.mp4', ranged(answer))).toEqual({ file: 'video', size: 10 })
  expect(files.video).toBe(whole)
})

// The last list has no "#EXT-X-ENDLIST", the line that tells a finished list from a live one.
test.each([
  ['a status other than 200', () => file('gone', '', 404)],
  ['a web page', () => file('<!doctype html>')],
  ['a live', () => file('#EXTM3U\n#EXTINF:2,\na.ts\n')],
])('%s is not saved as a video', async (_, server) => {
  await expect(save('/a', server)).rejects.toThrow(Refusal)
  // Not even a note may remain.
  expect(files).toEqual({})
})

/**
 * The lines end in CRLF, so an address must be read without its carriage return.
 */
const list = (...lines: string[]) => ['#EXTM3U', ...lines, '#EXT-X-ENDLIST'].join('\r\n')
/**
 * The day changes only a query, so the lists of two days differ as text but name the same pieces.
 * The average of 9000 is a trap: only BANDWIDTH counts, so 900 beats 100 and "high" wins.
 */
const lists = (day: number): Record<string, string> => ({
  '/play': [
    '#EXTM3U',
    '#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="sound",URI="sound.m3u8"',
    '#EXT-X-STREAM-INF:AVERAGE-BANDWIDTH=9000,BANDWIDTH=100',
    'low/list.m3u8',
    '#EXT-X-STREAM-INF:BANDWIDTH=900,AUDIO="sound"',
    'high/list.m3u8',
  ].join('\n'),
  '/sound.m3u8': list('#EXTINF:2,', 'sound.ts'),
  '/high/list.m3u8': list('#EXT-X-KEY:METHOD=AES-128,URI="/key"', `a.ts?day=${day}`, 'b.ts'),
})
/**
 * A piece contains its own path, so the saved text tells where it came from.
 */
const listServer =
  (day: number, missing = ''): Server =>
  (path) =>
    path === missing ? file('', '', 503) : file(lists(day)[path] ?? path)

test('A list is saved in its best definition, and continues at the piece where it stopped', async () => {
  await expect(save('/play', listServer(1, '/high/b.ts'))).rejects.toThrow('503')
  const { file: first, size } = await save('/play', listServer(2))
  // The lists are fetched again, but of the pieces only the one that failed, although the query of
  // "a.ts" has changed.
  expect(asked).toEqual(['/play', '/sound.m3u8', '/high/list.m3u8', '/high/b.ts'])

  const named = (name: string) => files[name]!.match(/list\d\.m3u8|piece\d/g)!
  // Follows the names from the main list through the inner lists to the pieces.
  const contents = named(first).map((name) => named(name).map((piece) => files[piece]))
  expect(contents).toEqual([['/sound.ts'], ['/key', '/high/a.ts', '/high/b.ts']])
  // The size counts the pieces and the key but not the lists: 9 + 4 + 10 + 10 = 33.
  expect(size).toBe(contents.flat().join('').length)
})
