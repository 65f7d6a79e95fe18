import type { MonthGroup, PromotedOrder } from '@/domain/promoter/types'

interface OrderOfMonth {
  order: PromotedOrder
  month: MonthGroup
}

/** The list counts single orders to find its end, because the service fills its pages that way. */
export const ordersIn = (months: MonthGroup[]): OrderOfMonth[] =>
  months.flatMap((month) => (month.child ?? []).map((order) => ({ order, month })))

/** Does not use `Date`, because an iPhone cannot parse "2027/05". */
const monthKey = ({ time }: MonthGroup) => time?.match(/\d+/g)?.map(Number).join() ?? time

/** Joins a month that continues from the page before into one group. */
export function byMonth(rows: OrderOfMonth[]) {
  const groups: { month: MonthGroup; orders: PromotedOrder[] }[] = []
  for (const { order, month } of rows) {
    const last = groups.at(-1)
    if (last && monthKey(last.month) === monthKey(month)) last.orders.push(order)
    else groups.push({ month, orders: [order] })
  }
  return groups
}
