import { tellFailure } from '@/request/outcome/tellFailure'
import { openingOrders, stillOpening } from './paidGoods'

/**
 * Tells the buyer to wait for what they have just paid. The money may have been paid back meanwhile,
 * so this asks the shop too, and a refunded course is for sale again once it has answered.
 */
export function tellOpening() {
  tellFailure(stillOpening)
  // Few buyers get here, so the pages that sell load without the code for orders.
  void import('../order/calls')
    .then(async ({ getOrderDetail }) => Promise.all((await openingOrders()).map(getOrderDetail)))
    .catch(() => {})
}
