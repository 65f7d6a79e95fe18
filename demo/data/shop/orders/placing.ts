/*
 * Turns a pre-order into an order and takes its effects back when the order is undone. The checks
 * of the form and the offer come before the first change, so a refusal there leaves stock, cart
 * and points untouched. Undoing returns stock, coupon and points and tells the activity, but does
 * not refill the cart.
 */
import type { OrderForm } from '../../../../src/domain/shop/checkout/types'
import { now } from '../../../dates'
import { isPhone, type Member } from '../../members'
import { addressWithId } from '../addresses'
import { cartOf } from '../cart'
import { storeWithId } from '../stores'
import { turnDown } from '../turnDown'
import { movePoints } from '../wallet'
import { enter } from './book'
import { checkOffer, type PreOrder } from './preOrders'
import { priceOf } from './pricing'
import type { Order } from './records'
import { tellActivity } from './trades'

function destination({ userId }: Member, form: OrderForm): Pick<Order, 'receiver' | 'store'> {
  if (form.shippingType === 2) {
    if (!form.realName || !isPhone(form.phone)) turnDown('请填写联系人和联系电话')
    return {
      store: storeWithId(form.storeId) ?? turnDown('门店不存在'),
      receiver: { realName: form.realName, userPhone: form.phone, userAddress: '' },
    }
  }
  const { realName, phone, province, city, district, detail } =
    addressWithId(userId, form.addressId) ?? turnDown('收货地址不存在')
  // The order keeps the address as joined text, so editing the saved address later does not change
  // it.
  const userAddress = province + city + district + detail
  return { receiver: { realName, userPhone: phone, userAddress } }
}

/** Uses up stock, cart lines, coupons and points. A pre-order becomes only one order. */
export function placeOrder(preOrder: PreOrder, form: OrderForm) {
  // A repeated call returns the first order and uses nothing up again.
  if (preOrder.order) return preOrder.order
  const { member, lines } = preOrder
  if (form.mark?.length > 150) turnDown('备注不能超过150字')
  checkOffer(preOrder)
  const price = priceOf(preOrder, form)
  // The destination is worked out before enter runs, so a refused address or store leaves no order
  // in the book.
  const order = enter({
    ...preOrder,
    ...destination(member, form),
    price,
    createTime: now(),
    payType: form.payType,
    status: 0,
    mark: form.mark || null,
  })

  const cart = cartOf(member.userId)
  for (const { sku, cartNum, cartId } of lines) {
    sku.stock -= cartNum
    // A line that is not in the cart gives -1. Without the check, splice(-1, 1) would remove the
    // last cart line.
    const place = cart.findIndex(({ id }) => id === cartId)
    if (place >= 0) cart.splice(place, 1)
  }
  if (price.coupon) price.coupon.isUsed = true
  if (price.points) movePoints(member, -price.points, '订单抵扣')
  tellActivity(order, 'placed')
  preOrder.order = order
  return order
}

/** Gives back what the order has used up. */
export function undoOrder(order: Order) {
  const { member, lines, price } = order
  // The book copies each line but keeps the same SKU object, so this raises the very stock that
  // placeOrder lowered.
  for (const { sku, cartNum } of lines) sku.stock += cartNum
  if (price.coupon) price.coupon.isUsed = false
  if (price.points) movePoints(member, price.points, '订单退回')
  tellActivity(order, 'undone')
}
