import { computed, reactive, watch } from 'vue'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { getUserCoupons, type ShopCoupon } from './calls'
import { isReceived } from './couponRules'

const termsOf = ({ name, money, minPrice, useType }: ShopCoupon) =>
  [name, Number(money ?? 0), Number(minPrice ?? 0), useType].join()

/**
 * Those on offer that the member can still use. A coupon that is spent stays received there, so the
 * member's own ones have to say what is left. They have other ids.
 */
export function usableOf(offered: ShopCoupon[], own: ShopCoupon[]) {
  const left = new Set(own.filter(({ validStr = 'usable' }) => validStr === 'usable').map(termsOf))
  return offered.filter((coupon) => isReceived(coupon) && left.has(termsOf(coupon)))
}

/** Follows what is `offered`. The page loads it anew at a return, since a checkout spends coupons. */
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
