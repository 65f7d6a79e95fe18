import { pagePath } from '@/platform/pages'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

const activity = '/packages/shop/pages/activity'

export const bargainListPath = `${activity}/goods_bargain/index` as const
export const bargainRecordsPath = `${activity}/bargain/index` as const
export const groupBuyListPath = `${activity}/goods_combination/index` as const
export const seckillListPath = `${activity}/goods_seckill/index` as const

/** The viewer's own bargain on an activity: a certain one, or whichever the shop finds. */
export const ownBargainPath = (id: Id, storeBargainId?: Id) =>
  pagePath(`${activity}/goods_bargain_details/index`, {
    id,
    startBargainUid: useRootStore().uid,
    storeBargainId,
  })
export const groupBuyPath = (id: Id) =>
  pagePath(`${activity}/goods_combination_details/index`, { id })
export const seckillPath = (id: Id) => pagePath(`${activity}/goods_seckill_details/index`, { id })

/** The group that members have formed to buy together. */
export const groupPath = (pinkId: Id | undefined) =>
  pagePath(`${activity}/goods_combination_status/index`, { id: pinkId })

/** Undefined for a kind of activity that the app does not know. */
export function activityPath({ type, id }: { type: Id; id: Id }) {
  switch (Number(type)) {
    case 1:
      return seckillPath(id)
    case 2:
      return ownBargainPath(id)
    case 3:
      return groupBuyPath(id)
    default:
      return undefined
  }
}
