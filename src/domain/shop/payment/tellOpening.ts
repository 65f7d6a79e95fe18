import { tellFailure } from '@/request/outcome/tellFailure'
import { getOrderDetail } from '../order/calls'
import { openingOrders, stillOpening } from './paidGoods'

/**
 * Tells the buyer to wait for what they have just paid. The money may have been paid back meanwhile,
 * so this asks the shop too, and a refunded course is for sale again once it has answered.
 */
export function tellOpening() {
  tellFailure(stillOpening)
  for (const orderNo of openingOrders()) getOrderDetail(orderNo).catch(() => {})
}
