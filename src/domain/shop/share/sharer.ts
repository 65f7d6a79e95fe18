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
  const { id, pid } = parseQuery(
    scene.includes('=') ? scene : (parseQuery(`scene=${scene}`).scene ?? ''),
  )
  return { id, pid }
}

function bind(sharer: string) {
  useShopStore().spread = sharer
  shopUserApi.spread(sharer).catch(() => {})
}

/**
 * Tells the shop whose link or code has opened a page, and gives the id of the record that the page
 * is to show. The sharer of a code is kept for a later sign-in, as the start keeps that of a link.
 */
export function followShared({ id, scene, spread }: Query) {
  if (spread && Number(spread))
    setTimeout(() => useRootStore().isLogin && bind(spread), bindingDelay)
  if (!scene) return given(id)
  const { id: scanned, pid } = readScene(scene)
  if (pid && Number(pid)) {
    useShopStore().spread = pid
    setTimeout(() => bind(pid), bindingDelay)
  }
  return given(scanned)
}
