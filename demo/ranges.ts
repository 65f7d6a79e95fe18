import { createHash } from 'node:crypto'
import type { Context } from 'hono'

/** Answers with a file, or with the part of it that `Range` and `If-Range` ask for. */
export function withRanges(context: Context, file: Uint8Array<ArrayBuffer>, type: string) {
  const etag = `"${createHash('md5').update(file).digest('hex')}"`
  const send = (bytes: Uint8Array<ArrayBuffer>, status: 200 | 206, more = {}) =>
    context.body(bytes, status, {
      'content-type': type,
      'content-length': String(bytes.length),
      'accept-ranges': 'bytes',
      etag,
      ...more,
    })

  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(context.req.header('range') ?? '') ?? []
  const isSameFile = (context.req.header('if-range') ?? etag) === etag
  if (!(from || to) || !isSameFile) return send(file, 200)

  // Without a start, the second number counts bytes from the end.
  const first = from ? Number(from) : Math.max(0, file.length - Number(to))
  const last = Math.min(from && to ? Number(to) : Infinity, file.length - 1)
  if (first > last) return context.body(null, 416, { 'content-range': `bytes */${file.length}` })
  return send(file.subarray(first, last + 1), 206, {
    'content-range': `bytes ${first}-${last}/${file.length}`,
  })
}
