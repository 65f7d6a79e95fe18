import { groupedBy } from '@/util/groupedBy'

/** Rows under their days, both in the order in which they come. */
export const byDay = <Row extends { createTime?: string | null }>(rows: Row[]) =>
  groupedBy(rows, ({ createTime }) => createTime?.slice(0, 10) ?? '').map(([time, children]) => ({
    time,
    children,
  }))
