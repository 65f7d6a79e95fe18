import { getOrderDetail } from '../order/calls'
import { getProductDetail } from '../product/calls'
import { goodsOfOrder, justPaidOf, openingOrders, type Line } from './paidGoods'

/**
 * The first of these lines that sells a course that was just paid. Ordinary goods can be bought again
 * at once. Only a product says which of the two it sells, and after a restart nobody may have looked
 * at it.
 */
export async function courseJustPaid<Given extends Line>(lines: Given[]) {
  if ((await openingOrders()).length === 0) return undefined
  const unknown = justPaidOf(lines).filter(({ courseId }) => courseId === undefined)
  await Promise.all(unknown.map(({ productId }) => getProductDetail(productId).catch(() => {})))
  return lines.find((line) => justPaidOf([line])[0]?.courseId)
}

/** The same for the lines of an order that was placed earlier and never paid. */
export const isPaidByAnother = async (orderNo: string) =>
  (await openingOrders()).length > 0 &&
  courseJustPaid(goodsOfOrder(orderNo) ?? (await getOrderDetail(orderNo)).data.orderInfoList ?? [])
