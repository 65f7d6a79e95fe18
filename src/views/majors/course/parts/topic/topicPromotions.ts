import * as shop from '@/domain/promotion/promotions'
import { getCoupons } from '@/domain/shop/coupon/calls'
import { loadable } from '@/request/loadable'
import { tellFailure } from '@/request/tellFailure'

/** Without an answer the offer that shows stays, and a block without an offer takes no room. */
const unsaid = { tells: false }

/** What the shop has on offer for a while. */
export function topicPromotions() {
  const coupons = loadable(() => getCoupons({ page: 1, limit: 6 }), unsaid)
  const groupBuy = loadable(shop.getCombinationIndexApi, unsaid)
  const seckill = loadable(shop.getSeckillIndexApi, unsaid)
  const bargain = loadable(shop.getBargainIndexApi, unsaid)

  return {
    coupons,
    groupBuy,
    seckill,
    bargain,
    async loadPromotions() {
      await Promise.all([coupons, groupBuy, seckill, bargain].map((offer) => offer.load()))
      const failure = coupons.failure ?? groupBuy.failure
      if (failure) tellFailure(failure)
    },
  }
}
