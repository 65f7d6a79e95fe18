import { ref, watch, type Ref } from 'vue'
import { onPageShow } from '@/platform/pages'
import type { ShopAnswer } from '@/request/shop'
import { useRootStore } from '@/store'

/**
 * What the shop has on offer for a while: asked for at once, at every return to the page and in
 * another school. Without an answer the offer that shows stays.
 */
export function usePromotion<Offer>(
  ask: () => Promise<ShopAnswer<Offer | null>>,
  refused: (reason: unknown) => void = () => {},
) {
  const store = useRootStore()
  const offer = ref() as Ref<Offer | undefined>
  let latest = 0

  async function load() {
    const number = ++latest
    try {
      const { data } = await ask()
      if (number === latest) offer.value = data ?? undefined
    } catch (reason) {
      refused(reason)
    }
  }

  void load()
  watch(() => String(store.orgDeptId), load)
  onPageShow(load)
  return { offer, load }
}
