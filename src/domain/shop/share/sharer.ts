import { shopUserApi } from '@/domain/session/shopUser'
import type { Query } from '@/platform/pages'
import { parseQuery } from '@/platform/pages/address'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { given } from '@/util/given'

/** By then a start of the app knows who is signed in. */
const bindingDelay = 2000

/**
 * The record and the sharer in a scanned code. Some scanners pass it on without decoding it. WeChat
 * adds a `scene` of its own to links in chats, which names neither.
 */
export function readScene(scene = '') {
  const { id, pid, spread } = parseQuery(
    scene.includes('=') ? scene : (parseQuery(`scene=${scene}`).scene ?? ''),
  )
  return { id: given(id), sharer: [spread, pid].find(Number) }
}

/**
 * Returns the id of the record for which a link or a code has opened the page. The sharer of a code
 * is stored for a later sign-in; for a link, the start has done that.
 */
export function followShared({ id, scene }: Query) {
  const scanned = readScene(scene)
  if (scanned.sharer) useShopStore().spread = scanned.sharer
  return scanned.id ?? given(id)
}

function bind(sharer: string) {
  useShopStore().spread = sharer
  shopUserApi.spread(sharer).catch(() => {})
}

/** Tells the shop whose code has opened a product, a group buy or a seckill. */
export function bindToScanned({ scene }: Query) {
  const { sharer } = readScene(scene)
  if (sharer) setTimeout(() => bind(sharer), bindingDelay)
}

/**
 * Only the link of a product also binds a member to its sharer. The sharer of an activity is just
 * stored.
 */
export function bindToSharer(query: Query) {
  const { spread } = query
  if (spread && Number(spread))
    setTimeout(() => useRootStore().isLogin && bind(spread), bindingDelay)
  bindToScanned(query)
}
