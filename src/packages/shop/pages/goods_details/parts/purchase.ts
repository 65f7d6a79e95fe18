import { computed, reactive, ref } from 'vue'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { addToCart } from '@/domain/shop/cart/addToCart'
import { getCartCounts } from '@/domain/shop/cart/calls'
import { $Order } from '@/domain/shop/checkout/order'
import type { SkuPicker } from '@/domain/shop/picker/skuPicker'
import type { ProductType } from '@/domain/shop/product/types'
import { toast } from '@/platform/feedback'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { firstOfBurst } from '@/util/firstOfBurst'
import { oneAtATime } from '@/util/oneAtATime'

/** The two buttons of the foot. The first tap on either shows the picker, the second acts. */
export function usePurchase(
  picker: SkuPicker,
  id: string,
  type: ProductType,
  reload: () => unknown,
) {
  const store = useRootStore()
  /** The choice has been looked at. That lasts over a checkout, until the picker is closed by hand. */
  let isOpen = false
  const cart = loadable(() => getCartCounts(true, 'total'), { tells: false })
  /** Counts what was put into the cart, so that its badge can bounce each time. */
  const additions = ref(0)

  const open = () => void (isOpen = picker.cartAttr = true)
  const close = () => void (isOpen = picker.cartAttr = false)
  const countCart = async () => (store.isLogin ? cart.load() : cart.clear())

  /** What is to be bought, once it is confirmed. */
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
    // Not after the answer: by then the picker may have been opened anew.
    close()
    if (await addToCart({ productId, productAttrUnique: skuId, cartNum: quantity }))
      void countCart().then((isCounted) => isCounted && additions.value++)
  }

  function buy() {
    const choice = confirmed()
    if (!choice) return
    const { skuId: attrValueId, productId, quantity: productNum } = choice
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
