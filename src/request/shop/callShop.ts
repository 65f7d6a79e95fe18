import { rowsOf } from '@/request/load/rowsOf'
import { requestShop, type ShopAnswer, type ShopFlags } from '@/request/shop/requestShop'
import { routeOf, type Operation } from './operations'

/** Pages count from 1; one shorter than `limit` is the last. */
export interface Paging {
  page: number
  limit: number
}

/** How most lists of the shop come. */
export interface Listed<Row> {
  list?: Row[] | null
}

/** Rejects like `requestShop`, and shows nothing itself. */
export function callShop<Data = unknown>(operation: Operation, asked?: object, flags?: ShopFlags) {
  const { method, path } = routeOf(operation)
  return requestShop[method]<Data>(path, { ...asked }, flags)
}

/** What `usePagedList` takes, for a list of the shop. */
export const shopPages =
  <Row>(ask: (paging: Paging) => Promise<ShopAnswer<Listed<Row> | null>>) =>
  ({ num, size }: { num: number; size: number }) =>
    rowsOf(ask({ page: num, limit: size }), ({ data }) => data?.list)
