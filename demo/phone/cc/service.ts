/*
 * Posts the player's requests to the demo service as JSON and unwraps the answers, for loading a
 * video and for sending a comment.
 */
import type { BarrageItem, KnowledgePoint, PlayInfo } from '../../../src/platform/vendors/ccView'
import type { PlayAddress } from '../../data/video/playAddresses'

export interface CCVideo {
  addresses: PlayAddress[]
  knowledgePoints: KnowledgePoint[]
  barrage: BarrageItem[]
}

/** Rejects with the message for the learner. */
async function ask<Data>(path: string, asked: object): Promise<Data> {
  // A lost connection and an answer that is not JSON both become an empty object. `code` is then
  // undefined, so the check below throws the general message. The HTTP status plays no part.
  const { code, msg, data } = await fetch(`/demo/cc/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(asked),
  })
    .then((response) => response.json())
    .catch(() => ({}))
  if (code !== 200) throw new Error(msg ?? '网络异常，请检查网络')
  return data
}

export const askForVideo = (info: PlayInfo) => ask<CCVideo>('play', info)
export const postBarrage = (videoId: string, item: BarrageItem) =>
  ask('barrage', { videoId, ...item })
