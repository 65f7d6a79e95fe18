import { rowsOf } from '@/request/load/rowsOf'
import type { ListPage } from '@/request/load/usePagedList'
import { groupedBy } from '@/util/groupedBy'
import type { Listed, Paging } from './callShop'
import type { ShopAnswer } from './requestShop'

/** The records of one day or one month. */
export interface DatedRows<Row> {
  date?: string
  month?: string
  list?: Row[] | null
}

/**
 * Like `shopPages`, for answers that are grouped by date. The list holds single records: a shop that
 * fills its pages by records sends few groups, and that must not look like the end.
 */
export const recordPages =
  <Row>(ask: (paging: Paging) => Promise<ShopAnswer<Listed<DatedRows<Row>> | null>>) =>
  ({ num, size }: ListPage) =>
    rowsOf(ask({ page: num, limit: size }), ({ data }) =>
      data?.list?.flatMap(({ date, month, list }) =>
        (list ?? []).map((record) => ({ ...record, date: date ?? month })),
      ),
    )

/** A date that continues on the next page keeps one heading. */
export const byDate = <Row extends { date?: string }>(rows: Row[]) =>
  groupedBy(rows, ({ date }) => date)
