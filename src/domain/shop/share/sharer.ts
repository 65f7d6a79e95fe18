import { shopUserApi } from '@/domain/session/shopUser'
import type { Query } from '@/platform/pages'
import { parseQuery } from '@/platform/pages/address'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { given } from '@/util/given'

/** By then a start of the app has settled who is signed in. */
const bindingDelay = 2000

/** The record and the sharer that a scanned code names. Some scanners hand it on still encoded. */
export function readScene(scene: string) {
  const { id, pid, spread } = parseQuery(
    scene.includes('=') ? scene : (parseQuery(`scene=${scene}`).scene ?? ''),
  )
  return { id, sharer: [spread, pid].find(Number) }
}

/**
 * Gives the id of the record that a link or a code has opened a page for. The sharer of a code is
 * kept for a later sign-in, as the start keeps that of a link.
 */
export function followShared({ id, scene }: Query) {
  if (!scene) return given(id)
  const { id: scanned, sharer } = readScene(scene)
  if (sharer) useShopStore().spread = sharer
  return given(scanned)
}

function bind(sharer: string) {
  useShopStore().spread = sharer
  shopUserApi.spread(sharer).catch(() => {})
}

/** Tells the shop whose code has opened a product, a group buy or a seckill. */
export function bindToScanned({ scene }: Query) {
  const sharer = scene && readScene(scene).sharer
  if (sharer) setTimeout(() => bind(sharer), bindingDelay)
}

/** Only a product's link binds a member to its sharer too. That of an activity is merely kept. */
export function bindToSharer(query: Query) {
  const { spread } = query
  if (spread && Number(spread))
    setTimeout(() => useRootStore().isLogin && bind(spread), bindingDelay)
  bindToScanned(query)
}
