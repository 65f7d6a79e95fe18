import { ref } from 'vue'
import * as shop from '@/domain/promotion/promotions'
import { getCoupons } from '@/domain/shop/coupon/calls'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { schoolSells } from '@/store/schoolSells'

/** If a request fails, the present offer stays. A block without an offer takes no space. */
const unsaid = { tells: false }

/**
 * How long the blocks below wait for the offers above them, in milliseconds. The shop may be slow
 * or not answer.
 */
const patience = 1000

/** The shop's limited offers. */
export function topicPromotions() {
  const coupons = loadable(() => getCoupons({ page: 1, limit: 6 }), unsaid)
  const groupBuy = loadable(shop.getCombinationIndexApi, unsaid)
  const seckill = loadable(shop.getSeckillIndexApi, unsaid)
  const bargain = loadable(shop.getBargainIndexApi, unsaid)
  const all = [coupons, groupBuy, seckill, bargain]

  /**
   * Whether the blocks below the offers may show. Any earlier, the offers could push them away from
   * the learner's finger.
   */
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
