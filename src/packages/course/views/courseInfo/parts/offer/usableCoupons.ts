import { computed, reactive, watch } from 'vue'
import { getUserCoupons, type ShopCoupon } from '@/domain/shop/coupon/calls'
import { isReceived } from '@/domain/shop/coupon/couponRules'
import { loadable, nothingToAsk } from '@/request/load/loadable'

const termsOf = ({ name, money, minPrice, useType }: ShopCoupon) =>
  [name, Number(money ?? 0), Number(minPrice ?? 0), useType].join()

/**
 * The offered coupons that the member has received and not used yet. An offered coupon does not say
 * whether it was used, but the member's own list does. That list has other ids, so we compare the
 * terms.
 */
export function usableOf(offered: ShopCoupon[], own: ShopCoupon[]) {
  const left = new Set(own.filter(({ validStr = 'usable' }) => validStr === 'usable').map(termsOf))
  return offered.filter((coupon) => isReceived(coupon) && left.has(termsOf(coupon)))
}

/** The page has to `load` this again when the learner returns, because a checkout uses coupons up. */
export function useUsableCoupons(offered: () => ShopCoupon[]) {
  const own = loadable(
    () =>
      offered().some(isReceived)
        ? getUserCoupons({ page: 1, limit: 100, type: 'usable' })
        : nothingToAsk(),
    { initial: {}, tells: false },
  )
  watch(offered, () => own.load())
  return reactive({
    list: computed(() => usableOf(offered(), own.content.list ?? [])),
    load: own.load,
  })
}
