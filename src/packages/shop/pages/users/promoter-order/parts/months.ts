import type { MonthGroup, PromotedOrder } from '@/domain/promoter/types'

interface OrderOfMonth {
  order: PromotedOrder
  month: MonthGroup
}

/** The list counts orders to find its end, as the service does to fill a page. */
export const ordersIn = (months: MonthGroup[]): OrderOfMonth[] =>
  months.flatMap((month) => (month.child ?? []).map((order) => ({ order, month })))

/** Not by `Date`, which reads no "2027/05" on an iPhone. */
const monthKey = ({ time }: MonthGroup) => time?.match(/\d+/g)?.map(Number).join() ?? time

/** A month that runs on from the page before is one group. */
export function byMonth(rows: OrderOfMonth[]) {
  const groups: { month: MonthGroup; orders: PromotedOrder[] }[] = []
  for (const { order, month } of rows) {
    const last = groups.at(-1)
    if (last && monthKey(last.month) === monthKey(month)) last.orders.push(order)
    else groups.push({ month, orders: [order] })
  }
  return groups
}
