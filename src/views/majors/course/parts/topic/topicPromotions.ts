/*
 * Loads four kinds of shop offers together once it is known whether the school sells anything; if
 * it does not, they are cleared instead. The loads keep their failures to themselves, and
 * `loadPromotions` reports at the end.
 */
import { ref } from 'vue'
import * as shop from '@/domain/promotion/promotions'
import { getCoupons } from '@/domain/shop/coupon/calls'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { schoolSells } from '@/store/schoolSells'

/** If a request fails, the present offer stays. A block without an offer takes no space. */
const unsaid = { tells: false }

/** The shop's limited offers. */
export function topicPromotions() {
  const coupons = loadable(() => getCoupons({ page: 1, limit: 6 }), unsaid)
  const groupBuy = loadable(shop.getCombinationIndexApi, unsaid)
  const seckill = loadable(shop.getSeckillIndexApi, unsaid)
  const bargain = loadable(shop.getBargainIndexApi, unsaid)
  const all = [coupons, groupBuy, seckill, bargain]

  const haveOffersCome = ref(false)

  return {
    coupons,
    groupBuy,
    seckill,
    bargain,
    haveOffersCome,
    async loadPromotions() {
      const sells = await schoolSells()
      await Promise.all(all.map((offer) => (sells ? offer.load() : offer.clear())))
      // Set after failed requests too, and nothing here sets it back on a later load.
      haveOffersCome.value = true
      // At most one message appears, and a failure of the coupons goes before one of the group
      // purchases.
      const failure = coupons.failure ?? groupBuy.failure
      if (failure) tellFailure(failure)
    },
  }
}
