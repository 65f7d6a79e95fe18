import { rowsOf } from '@/request/load/rowsOf'
import { requestShop, type ShopAnswer, type ShopFlags } from '@/request/shop/requestShop'
import { routeOf, type Operation } from './operations'

/** Pages start at 1. A page with fewer rows than `limit` is the last one. */
export interface Paging {
  page: number
  limit: number
}

/** The form of most of the shop's lists. */
export interface Listed<Row> {
  list?: Row[] | null
}

/** Rejects with a `Failure`, and shows nothing itself. */
export function callShop<Data = unknown>(operation: Operation, asked?: object, flags?: ShopFlags) {
  const { method, path } = routeOf(operation)
  return requestShop[method]<Data>(path, { ...asked }, flags)
}

/** Loads a list of the shop for `usePagedList`. */
export const shopPages =
  <Row>(ask: (paging: Paging) => Promise<ShopAnswer<Listed<Row> | null>>) =>
  ({ num, size }: { num: number; size: number }) =>
    rowsOf(ask({ page: num, limit: size }), ({ data }) => data?.list)
