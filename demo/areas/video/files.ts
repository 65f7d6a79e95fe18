/*
 * Serves the demo's video files by name, from one folder that every video id shares. An address
 * may carry the time at which it expires, which is checked before the disk is read. An MP4 file
 * can be lengthened on the way to the length that an order has left in the context, and the result
 * goes out through `withRanges`.
 */
import { readFile } from 'node:fs/promises'
import { extname } from 'node:path'
import { Hono } from 'hono'
import { withRanges } from '../../ranges'

const types: Record<string, string> = {
  '.mp4': 'video/mp4',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.mpegts': 'video/mp2t',
  '.key': 'application/octet-stream',
}

/** The storage of the video services. `demo/videos/make.sh` makes its files. */
export default new Hono().get('/demo/videos/:videoId/:name{\\w+\\.\\w+}', async (context) => {
  // In milliseconds, like `Date.now()`. An address without it never expires.
  const { until = Infinity } = context.req.query()
  if (Number(until) < Date.now()) return context.text('The address has expired', 403)
  const name = context.req.param('name')
  const type = types[extname(name)]
  // A file that cannot be read becomes undefined and ends as "not found" below, like a name whose
  // extension is not in `types`.
  const file = await readFile(`demo/videos/${name}`).catch(() => undefined)
  if (!type || !file) return context.notFound()
  return withRanges(context, name.endsWith('.mp4') ? padded(file, context.var.length) : file, type)
})

/** Lengthens an MP4 file with a `free` box, which players skip. */
function padded(file: Buffer<ArrayBuffer>, length = 0) {
  // The header of the box takes 8 bytes, so a smaller gap cannot be filled and the file stays as
  // it is. Without an order, `length` is 0 and ends here too.
  if (length < file.length + 8) return file
  const long = Buffer.alloc(length, 'lesson, ')
  file.copy(long)
  // The size of the box counts its own header. A file of 1000 bytes lengthened to 5000 gets the
  // size 4000 at byte 1000 and the type at byte 1004.
  long.writeUInt32BE(length - file.length, file.length)
  long.write('free', file.length + 4)
  return long
}
