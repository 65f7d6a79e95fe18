import { within } from '@/util/within'
import { getOrderDetail } from '../order/calls'
import { getProductDetail } from '../product/calls'
import { goodsOfOrder, justPaidOf, openingOrders, type Line } from './paidGoods'

/** How long the shop may take to say whether something was paid already, in milliseconds. */
export const patience = 3000

/**
 * The first of these lines that sells a course that was just paid. Ordinary goods can be bought again
 * at once. Only a product says which of the two it sells, and after a restart nobody may have looked
 * at it.
 */
export async function courseJustPaid<Given extends Line>(lines: Given[]) {
  if ((await openingOrders()).length === 0) return undefined
  const unknown = justPaidOf(lines).filter(({ courseId }) => courseId === undefined)
  const answers = unknown.map(({ productId }) => getProductDetail(productId).catch(() => {}))
  await within(patience, Promise.all(answers)).catch(() => {})
  return lines.find((line) => justPaidOf([line])[0]?.courseId)
}

/** A payment is remembered by its products, and the lists of orders do not name them. */
export const learnGoods = async (orderNo: string) =>
  goodsOfOrder(orderNo) ? undefined : getOrderDetail(orderNo)

/** Whether an order that was placed earlier and never paid sells a course that was just paid. */
export async function isPaidByAnother(orderNo: string) {
  if ((await openingOrders()).length === 0) return false
  await within(patience, learnGoods(orderNo)).catch(() => {})
  return Boolean(await courseJustPaid(goodsOfOrder(orderNo) ?? []))
}
