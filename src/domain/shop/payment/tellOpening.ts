import { refusal, type Failure } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { openingOrders } from './paidGoods'

/** Asks the shop what it has paid back. A refunded course is for sale again once it has answered. */
export function learnRefunds() {
  // Few buyers get here, so the pages that sell load without the code for orders.
  void import('../order/calls')
    .then(async ({ getOrderDetail }) => Promise.all((await openingOrders()).map(getOrderDetail)))
    .catch(() => {})
}

/**
 * Tells the buyer to wait for what they have just paid, unless it has been refunded meanwhile. Among
 * other goods, the buyer needs its `name`.
 */
export function tellOpening(why: Failure, name?: string) {
  tellFailure(name ? refusal(`${name}：${why.reason}`) : why)
  learnRefunds()
}
