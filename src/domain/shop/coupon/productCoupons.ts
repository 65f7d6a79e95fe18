import { reactive, ref } from 'vue'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { schoolSells } from '@/store/schoolSells'
import type { Id } from '@/store/types'
import { getCoupons, type ShopCoupon } from './calls'

/** The coupons on offer for a product. `ProductCoupons` is their popup. */
export function useProductCoupons(productId: () => Id | null | undefined) {
  const isOpen = ref(false)
  const type = ref(1)
  async function ask(type: number | '') {
    if (!(await schoolSells())) return nothingToAsk()
    return getCoupons({ page: 1, limit: 20, productId: productId() ?? '', type })
  }
  const couponsOf = (asked: () => number | '') =>
    loadable(() => ask(asked()), { initial: [] as ShopCoupon[], tells: false })
  const all = couponsOf(() => '')
  const ofType = couponsOf(() => type.value)

  function showType(chosen: number) {
    type.value = chosen
    void ofType.load({ clear: true })
  }

  function openOn(first = 1) {
    showType(first)
    isOpen.value = true
  }

  return reactive({
    isOpen,
    type,
    /** Coupons of all types. */
    all,
    ofType,
    /**
     * For the page, and after one has been received. Another member may have signed in while the popup
     * was open.
     */
    load: () => Promise.all([all.load(), isOpen.value && ofType.load()]),
    showType,
    open: () => openOn(1),
    openOn,
    markReceived(position: number) {
      ofType.content[position]!.isUse = true
      isOpen.value = false
    },
  })
}
