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

/** The video services' storage. What it holds is made by `demo/videos/make.sh`. */
export default new Hono().get('/demo/videos/:videoId/:name{\\w+\\.\\w+}', async (context) => {
  const name = context.req.param('name')
  const type = types[extname(name)]
  const file = await readFile(`demo/videos/${name}`).catch(() => undefined)
  return type && file ? withRanges(context, file, type) : context.notFound()
})
