import { refusal } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { openingOrders, stillOpening } from './paidGoods'

/**
 * Tells the buyer to wait for what they have just paid. The money may have been paid back meanwhile,
 * so this asks the shop too, and a refunded course is for sale again once it has answered. Among other
 * goods, the buyer needs its `name`.
 */
export function tellOpening(name?: string) {
  tellFailure(name ? refusal(`${name}：${stillOpening.reason}`) : stillOpening)
  // Few buyers get here, so the pages that sell load without the code for orders.
  void import('../order/calls')
    .then(async ({ getOrderDetail }) => Promise.all((await openingOrders()).map(getOrderDetail)))
    .catch(() => {})
}
