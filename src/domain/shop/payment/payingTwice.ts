import { within } from '@/util/within'
import { getOrderDetail } from '../order/calls'
import { getProductDetail } from '../product/calls'
import { justPaidOf, openingOrders, whyOpening } from './paidGoods'
import { findOutPayment, unsurePayments } from './paymentDoubt'
import { seenOrder, type Line } from './seenGoods'

/** How long the shop may take to say whether something was paid already, in milliseconds. */
export const patience = 3000

/** The outcome of earlier payments, if the phone ended the app before it was known. */
const learnOutcomes = () =>
  within(patience, Promise.allSettled(unsurePayments().map(findOutPayment))).catch(() => {})

/**
 * The first of these lines that sells a course that was just paid, and why it waits. Ordinary goods
 * can be bought again at once. Only a product says which of the two it sells, and after a restart
 * nobody may have looked at it.
 */
export async function courseJustPaid<Given extends Line>(given: Given[] | Promise<Given[]>) {
  await learnOutcomes()
  if ((await openingOrders()).length === 0) return undefined
  const lines = await within(patience, Promise.resolve(given)).catch((): Given[] => [])
  const unknown = justPaidOf(lines).filter(({ courseId }) => courseId === undefined)
  const answers = unknown.map(({ productId }) => getProductDetail(productId).catch(() => {}))
  await within(patience, Promise.all(answers)).catch(() => {})
  for (const line of lines) {
    const [paid] = justPaidOf([line])
    const why = paid?.courseId && whyOpening(paid)
    if (why) return { ...line, why }
  }
  return undefined
}

/**
 * What an order contains, because the lists of orders do not name the products. A payment is
 * remembered by them. Empty if the shop does not say.
 */
export async function learnGoods(orderNo: string): Promise<Line[]> {
  if (!seenOrder(orderNo)) await getOrderDetail(orderNo).catch(() => {})
  return seenOrder(orderNo)?.goods ?? []
}
