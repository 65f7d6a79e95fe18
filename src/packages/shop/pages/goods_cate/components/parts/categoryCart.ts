/*
 * Connects a category page's goods to the cart: choosing a product loads its attributes into the
 * picker, confirming adds the choice to the cart, and the popup changes or orders the lines.
 * `chooseSku` has to succeed before `addChosen`, because it sets the product id that the addition
 * sends. Adding goods and closing the popup both end in `onChanged`, so that the caller can
 * refresh what depends on the cart.
 */
import { ref, watch } from 'vue'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { addToCart } from '@/domain/shop/cart/addToCart'
import { changeCartNum, type CartLine } from '@/domain/shop/cart/calls'
import { useCart } from '@/domain/shop/cart/cart'
import { oneLess, stockOf } from '@/domain/shop/cart/cartRules'
import { isSure } from '@/domain/shop/order/orderActions'
import { useSkuPicker } from '@/domain/shop/picker/skuPicker'
import { getAttr } from '@/domain/shop/product/calls'
import type { GoodsCard } from '@/domain/shop/product/types'
import { underMask } from '@/platform/underMask'
import { tellFailure } from '@/request/outcome/tellFailure'
import { oneAtATime } from '@/util/oneAtATime'

/** The cart below a category's goods, with the picker that fills it and the popup that shows it. */
export function useCategoryCart(onChanged: () => void) {
  const cart = useCart()
  const picker = useSkuPicker('category')
  const { alone } = oneAtATime()
  let productId = 0

  const chooseSku = alone(async (goods: GoodsCard) => {
    await underMask('加载中', () => getAttr(goods.id)).then(({ data }) => {
      // Set together with the picker, and only once the attributes have come, so a failed request
      // leaves the id and the picker on the same product.
      productId = Number(goods.id)
      picker.take(goods, data)
      picker.cartAttr = true
    }, tellFailure)
  })

  const addChosen = alone(async () => {
    const { cart_num: cartNum, unique: productAttrUnique } = picker.productSelect
    // If the addition does not succeed, the picker stays open with the choice, and nothing
    // reloads.
    if (!(await addToCart({ productId, cartNum, productAttrUnique }))) return
    picker.cartAttr = false
    void cart.load()
    onChanged()
  })

  const popupShows = ref(false)
  // Closing reports the change only after `settled` resolves, so that the caller does not count
  // too early.
  watch(popupShows, (shows) => (shows ? cart.load() : cart.settled().then(onChanged)))

  async function remove(lines: CartLine[]) {
    if ((await cart.remove(lines)) && cart.lines.length === 0) popupShows.value = false
  }

  const removeAll = async () => (await isSure('确定清空购物车')) && remove(cart.lines)

  const dropLastPiece = alone(async (line: CartLine) => {
    await cart.settled()
    // The line is deleted next, so it does not matter if the shop refuses to empty it.
    await changeCartNum(line.id, 0).catch(() => {})
    if (await cart.remove([line])) popupShows.value = false
    else await cart.load()
  })

  function step(line: CartLine, increase: boolean) {
    const quantity = cart.quantityOf(line)
    if (increase && quantity >= stockOf(line)) return
    // With a stock of 5, a step up from 4 sets 5 and one from 5 does nothing. A step down that
    // leaves 0 deletes the line instead of setting a quantity.
    const next = increase ? quantity + 1 : oneLess(line, quantity)
    void (next > 0 ? cart.setQuantity(line, next) : dropLastPiece(line))
  }

  function subOrder() {
    popupShows.value = false
    void cart.order(cart.lines)
  }

  const goCartDuo = membersOnly(chooseSku)
  return { cart, picker, popupShows, goCartDuo, addChosen, step, remove, removeAll, subOrder }
}
