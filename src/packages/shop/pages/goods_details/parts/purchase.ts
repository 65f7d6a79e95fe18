import { computed, reactive, ref } from 'vue'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { addToCart } from '@/domain/shop/cart/addToCart'
import { getCartCounts } from '@/domain/shop/cart/calls'
import { $Order } from '@/domain/shop/checkout/order'
import { whyCourseOpening } from '@/domain/shop/payment/paidGoods'
import { tellOpening } from '@/domain/shop/payment/tellOpening'
import type { SkuPicker } from '@/domain/shop/picker/skuPicker'
import type { ProductType } from '@/domain/shop/product/types'
import { toast } from '@/platform/feedback'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { firstOfBurst } from '@/util/firstOfBurst'
import { oneAtATime } from '@/util/oneAtATime'

/** The two buttons at the bottom. The first tap on either opens the picker, the second one acts. */
export function usePurchase(
  picker: SkuPicker,
  id: string,
  type: ProductType,
  reload: () => unknown,
) {
  const store = useRootStore()
  /**
   * The learner has seen the choice. This stays true during a checkout, until they close the
   * picker.
   */
  let isOpen = false
  const cart = loadable(() => getCartCounts(true, 'total'), { tells: false })
  /** Counts additions to the cart, so that its badge can bounce each time. */
  const additions = ref(0)

  const open = () => void (isOpen = picker.cartAttr = true)
  const close = () => void (isOpen = picker.cartAttr = false)
  const countCart = async () => (store.isLogin ? cart.load() : cart.clear())

  /** Returns what to buy, once the learner has confirmed it. */
  function confirmed() {
    if (!isOpen) return open()
    picker.cartAttr = picker.productAttr.length > 0 && picker.isSoldOut
    if (picker.cartAttr) return void toast('产品库存不足，请选择其它')
    const { unique, cart_num } = picker.productSelect
    return { productId: Number(id), skuId: Number(unique), quantity: cart_num }
  }

  async function add() {
    const choice = confirmed()
    if (!choice) return
    const { productId, skuId, quantity } = choice
    // Close it before the request: by the time of the answer, the learner may have opened it again.
    close()
    if (await addToCart({ productId, productAttrUnique: skuId, cartNum: quantity }))
      void countCart().then((isCounted) => isCounted && additions.value++)
  }

  function buy() {
    const choice = confirmed()
    if (!choice) return
    const { skuId: attrValueId, productId, quantity: productNum } = choice
    const opening = picker.selectSku && whyCourseOpening(productId, picker.selectSku)
    if (opening) return tellOpening(opening)
    const goods = { attrValueId, productId, productNum }
    void $Order.getPreOrder(type === 'video' ? 'video' : 'buyNow', [goods], reload)
  }

  return reactive({
    cartCount: computed(() => Math.floor(Number(cart.content?.count)) || 0),
    additions,
    open,
    close,
    countCart,
    joinCart: membersOnly(oneAtATime().alone(add)),
    goBuy: firstOfBurst(membersOnly(buy)),
  })
}
