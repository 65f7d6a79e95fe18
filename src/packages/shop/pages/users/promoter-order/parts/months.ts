import type { MonthGroup, PromotedOrder } from '@/domain/promoter/types'
import { groupedBy } from '@/util/groupedBy'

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
export const byMonth = (rows: OrderOfMonth[]) =>
  groupedBy(rows, ({ month }) => monthKey(month)).map(([key, orders]) => ({
    key,
    month: orders[0]!.month ?? '',
    orders,
  }))
