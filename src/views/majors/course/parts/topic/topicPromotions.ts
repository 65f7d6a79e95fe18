import { ref } from 'vue'
import * as shop from '@/domain/promotion/promotions'
import { getCoupons } from '@/domain/shop/coupon/calls'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { schoolSells } from '@/store/schoolSells'

/** Without an answer the offer that shows stays, and a block without an offer takes no room. */
const unsaid = { tells: false }

/** How long the blocks below wait for the offers above them. The shop may be slow or silent. */
const patience = 1000

/** What the shop has on offer for a while. */
export function topicPromotions() {
  const coupons = loadable(() => getCoupons({ page: 1, limit: 6 }), unsaid)
  const groupBuy = loadable(shop.getCombinationIndexApi, unsaid)
  const seckill = loadable(shop.getSeckillIndexApi, unsaid)
  const bargain = loadable(shop.getBargainIndexApi, unsaid)
  const all = [coupons, groupBuy, seckill, bargain]

  /** What stands below the offers would be pushed away under the learner's finger before that. */
  const arePlaced = ref(false)

  return {
    coupons,
    groupBuy,
    seckill,
    bargain,
    arePlaced,
    async loadPromotions() {
      setTimeout(() => (arePlaced.value = true), patience)
      const sells = await schoolSells()
      await Promise.all(all.map((offer) => (sells ? offer.load() : offer.clear())))
      arePlaced.value = true
      const failure = coupons.failure ?? groupBuy.failure
      if (failure) tellFailure(failure)
    },
  }
}
