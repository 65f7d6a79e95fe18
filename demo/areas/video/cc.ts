/*
 * Plays the part of the video service: one request returns a video's addresses, knowledge points
 * and barrage, the other adds a barrage item.
 */
import { Hono } from 'hono'
import type { BarrageItem, PlayInfo } from '../../../src/platform/vendors/ccView'
import { ok, parametersOf, refuse } from '../../answers'
import { barrageOf, knowledgePoints } from '../../data/video/ccVideos'
import { playAddresses } from '../../data/video/playAddresses'

const keyOf = (userId: string) =>
  userId === 'demo-leader' ? 'demo-leader-secret' : 'demo-org-secret'

/** The CC video service, as the stand-in for its view uses it. */
export default new Hono()
  .post('/demo/cc/play', async (context) => {
    const { videoId, userId, apiKey } = await parametersOf<PlayInfo>(context)
    if (!userId || apiKey !== keyOf(userId)) return refuse(context, 403, '视频账号校验失败')
    // The copy is reversed, so the last address comes first.
    const addresses = playAddresses(videoId).toReversed()
    return ok(context, { addresses, knowledgePoints, barrage: barrageOf(videoId) })
  })
  .post('/demo/cc/barrage', async (context) => {
    // Taking videoId out keeps it off the stored item. Later plays show the item only if
    // `barrageOf` returns the stored list itself.
    const { videoId, ...item } = await parametersOf<BarrageItem & { videoId: string }>(context)
    if (!item.content || item.content.length > 30) return refuse(context, 400, '弹幕限 1 至 30 字')
    barrageOf(videoId).push(item)
    return ok(context)
  })
