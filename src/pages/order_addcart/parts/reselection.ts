/*
 * Works in two steps that share `chosenFor` and the picker: `reElection` fetches the product and
 * opens the picker, then `reGoCat` sends the choice with the id of the remembered line. So the
 * first step must have succeeded before the second runs.
 */
import { getResetCart, type CartLine } from '@/domain/shop/cart/calls'
import { useSkuPicker } from '@/domain/shop/picker/skuPicker'
import { getProductDetail } from '@/domain/shop/product/calls'
import { toast } from '@/platform/feedback'
import { underMask } from '@/platform/underMask'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import { tellFailure } from '@/request/outcome/tellFailure'
import { oneAtATime } from '@/util/oneAtATime'

/** Moves a line to another SKU if its own is no longer for sale. */
export function useReselection(onMoved: () => void) {
  const picker = useSkuPicker('cart')
  const { alone } = oneAtATime()
  let chosenFor: CartLine

  const reElection = alone(async (line: CartLine) => {
    await underMask('加载中', () => getProductDetail(line.productId)).then(({ data }) => {
      // Set only once the product has arrived, so after a failed request the line and the picker's
      // product still belong together.
      chosenFor = line
      picker.take(data.productInfo, data)
      picker.cartAttr = true
    }, tellFailure)
  })

  function showCart() {
    picker.cartAttr = false
    onMoved()
  }

  const reGoCat = alone(async () => {
    // A product without attributes passes here even if `selectSku` is empty.
    if (picker.productAttr.length > 0 && !picker.selectSku) return toast('产品库存不足，请选择其它')
    const { id, productId } = chosenFor
    const { cart_num: num, unique } = picker.productSelect
    await getResetCart({ id, productId, num, unique }).then(() => {
      toast('添加购物车成功')
      showCart()
    }, tellAndReload(showCart))
  })

  return { picker, reElection, reGoCat }
}
