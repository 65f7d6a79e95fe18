/*
 * Turns what a buyer picked into a pre-order, kept in memory under a random number. makePreOrder
 * builds the lines from an earlier order, a cart line or a product, has checkOffer refuse or
 * reprice them, and only then stores the result. preOrderOf hands it back to the same member. The
 * code relies on turnDown not returning, because the lines after each refusal use the value as
 * present.
 */
import type { PreOrderDetail, PreOrderType } from '../../../../src/domain/shop/checkout/types'
import type { Member } from '../../members'
import { cartOf } from '../cart'
import { productWithId, skuWithId } from '../products'
import { turnDown } from '../turnDown'
import { orderOf } from './book'
import type { Line, Order, Purchase } from './records'
import { activityIn, trades } from './trades'

export interface PreOrder extends Purchase {
  /** The order that was made from it. */
  order?: Order
}

const preOrders = new Map<string, PreOrder>()

function lineOf(member: Member, productId: unknown, skuId: unknown, cartNum: number): Line {
  const product = productWithId(productId)
  if (!product) turnDown('商品不存在或已下架')
  const sku = skuWithId(product, skuId) ?? turnDown('商品规格不存在，请重新选择')
  if (!Number.isInteger(cartNum) || cartNum < 1) turnDown('购买数量不正确')
  // A vipPrice of 0 means no member price: a VIP pays 109 for a SKU of 128 with vipPrice 109, but
  // 128 if vipPrice is 0.
  return { product, sku, cartNum, price: (Boolean(member.vip) && sku.vipPrice) || sku.price }
}

function linesOf(member: Member, type: PreOrderType, detail: PreOrderDetail): Line[] {
  // Looks each product up again, so the lines get the current price instead of the one paid then.
  if (type === 'again')
    return orderOf(member, detail.orderNo).lines.map(({ product, sku, cartNum }) =>
      lineOf(member, product.id, sku.id, cartNum),
    )
  if (type === 'shoppingCart') {
    const { id, productId, skuId, cartNum } =
      cartOf(member.userId).find((line) => line.id == detail.shoppingCartId) ??
      turnDown('购物车商品不存在')
    return [{ ...lineOf(member, productId, skuId, cartNum), cartId: id }]
  }
  if (type !== 'buyNow' && type !== 'video') turnDown('下单类型不正确')
  return [lineOf(member, detail.productId, detail.attrValueId, Number(detail.productNum))]
}

/** Refuses what is not available now, and sets the price of an activity's lines. */
export function checkOffer({ lines, activity, member }: Purchase) {
  for (const line of lines) {
    if (!line.product.isOnSale) turnDown('商品不存在或已下架')
    if (line.cartNum > line.sku.stock) turnDown('商品库存不足')
    if (activity) line.price = trades[activity.kind].price(activity, line, member)
  }
}

/** Returns the number of the new pre-order. */
export function makePreOrder(member: Member, type: PreOrderType, details: PreOrderDetail[] = []) {
  // The default runs only for an empty list. The first detail alone decides the activity of the
  // whole pre-order.
  const [first = turnDown('请选择商品')] = details
  const lines = details.flatMap((detail) => linesOf(member, type, detail))
  const preOrder = { member, lines, activity: activityIn(first), isVideo: type === 'video' }
  checkOffer(preOrder)
  const preOrderNo = `pre${crypto.randomUUID().slice(-12)}`
  preOrders.set(preOrderNo, preOrder)
  return preOrderNo
}

export function preOrderOf(member: Member, preOrderNo = '') {
  const preOrder = preOrders.get(preOrderNo)
  return preOrder?.member === member ? preOrder : turnDown('预下单订单不存在或已过期')
}
