/** Rows under their days, both in the order in which they come. */
export function byDay<Row extends { createTime?: string | null }>(rows: Row[]) {
  const days = new Map<string, Row[]>()
  for (const row of rows) {
    const time = row.createTime?.slice(0, 10) ?? ''
    days.set(time, [...(days.get(time) ?? []), row])
  }
  return [...days].map(([time, children]) => ({ time, children }))
}
