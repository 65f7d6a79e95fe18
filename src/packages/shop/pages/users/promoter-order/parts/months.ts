import type { MonthGroup, PromotedOrder } from '@/domain/promoter/types'

type OrderOfMonth = PromotedOrder & { month?: string | null }

/**
 * The list counts single orders to find its end, because the service fills its pages that way. They
 * do not contain their month's count: it changes with each new order, and an order that this pushes
 * to the next page must still be recognised.
 */
export const ordersIn = (months: MonthGroup[]): OrderOfMonth[] =>
  months.flatMap(({ time, child }) => (child ?? []).map((order) => ({ ...order, month: time })))

/** Does not use `Date`, because an iPhone cannot parse "2027/05". */
export const monthKey = (month?: string | null) => month?.match(/\d+/g)?.map(Number).join() ?? ''

/** Joins a month that continues from the page before into one group. */
export function byMonth(rows: OrderOfMonth[]) {
  const groups: { month: string; orders: OrderOfMonth[] }[] = []
  for (const order of rows) {
    const last = groups.at(-1)
    if (last && monthKey(last.month) === monthKey(order.month)) last.orders.push(order)
    else groups.push({ month: order.month ?? '', orders: [order] })
  }
  return groups
}
