import { Hono, type Context } from 'hono'
import { ok, refuse } from '../../answers'
import { playAddresses, type PlayAddress } from '../../data/video/playAddresses'

const providers = ['1', '3']

const withAddresses = (answer: (addresses: PlayAddress[]) => unknown) => (context: Context) => {
  const { videoId, serviceProvider = '' } = context.req.query()
  if (!videoId) return refuse(context, 400, '缺少参数 videoId')
  if (!providers.includes(serviceProvider)) return refuse(context, 500, '不支持的视频服务商')
  return ok(context, answer(playAddresses(videoId)))
}

export default new Hono()
  .get(
    '/api-pro/school/course/video/playUrls',
    withAddresses((addresses) => addresses),
  )
  .get(
    '/api-pro/school/course/video/playSourceUrl',
    withAddresses((addresses) => addresses.at(-1)!.playURL),
  )
