import { Hono, type Context } from 'hono'
import { ok, refuse } from '../../answers'
import { playAddresses, type PlayAddress } from '../../data/video/playAddresses'

/** In minutes. Ends are rounded to a minute, so two requests in a row get the same address. */
const lifetime = 5
const minute = 60_000

/** The address of a video is only valid for a few minutes. */
const expiring = (addresses: PlayAddress[]) => {
  const until = (Math.ceil(Date.now() / minute) + lifetime) * minute
  return addresses.map((address) => ({ ...address, playURL: `${address.playURL}?until=${until}` }))
}

const providers = ['1', '3']

const withAddresses = (answer: (addresses: PlayAddress[]) => unknown) => (context: Context) => {
  const { videoId, serviceProvider = '' } = context.req.query()
  if (!videoId) return refuse(context, 400, '缺少参数 videoId')
  if (!providers.includes(serviceProvider)) return refuse(context, 500, '不支持的视频服务商')
  return ok(context, answer(playAddresses(videoId)))
}

export default new Hono().get('/api-pro/school/course/video/playUrls', withAddresses(expiring)).get(
  '/api-pro/school/course/video/playSourceUrl',
  withAddresses((addresses) => addresses.at(-1)!.playURL),
)
