import { refusal, type Failure } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { openingOrders } from './paidGoods'

/**
 * Tells the buyer to wait for what they have just paid. The money may have been paid back meanwhile,
 * so this asks the shop too, and a refunded course is for sale again once it has answered. Among other
 * goods, the buyer needs its `name`.
 */
export function tellOpening(why: Failure, name?: string) {
  tellFailure(name ? refusal(`${name}：${why.reason}`) : why)
  // Few buyers get here, so the pages that sell load without the code for orders.
  void import('../order/calls')
    .then(async ({ getOrderDetail }) => Promise.all((await openingOrders()).map(getOrderDetail)))
    .catch(() => {})
}
