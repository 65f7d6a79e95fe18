import { computed, reactive, ref } from 'vue'
import { getCouponsOrderPrice } from '@/domain/shop/coupon/calls'
import type { CouponState } from '@/domain/shop/coupon/couponRules'
import { loadable } from '@/request/load/loadable'
import type { Choices } from './choices'

/** The sheet in which the buyer chooses or drops a coupon for the order. */
export function useCouponChoice(preOrderNo: () => string, choices: Choices, changed: () => void) {
  const usable = loadable(() => getCouponsOrderPrice(preOrderNo()), { initial: [], tells: false })
  const isOpen = ref(false)

  const coupon = computed<CouponState>(() => ({
    coupon: isOpen.value,
    statusTile: '立即使用',
    list: usable.content.map((row) => ({
      ...row,
      isUse: row.id === choices.coupon?.id,
      use_title: '不使用',
    })),
  }))

  /** The chosen coupon may have expired since, and the shop would then refuse the order. */
  async function couponTap() {
    isOpen.value = true
    if (!(await usable.load()) || !choices.coupon) return
    if (usable.content.some(({ id }) => id === choices.coupon?.id)) return
    choices.coupon = undefined
    changed()
  }

  const close = () => (isOpen.value = false)

  function ChangCoupons(position: number) {
    const tapped = usable.content[position]
    choices.coupon = tapped?.id === choices.coupon?.id ? undefined : tapped
    close()
    changed()
  }

  return reactive({ usable, coupon, couponTap, ChangCoupons, close })
}
