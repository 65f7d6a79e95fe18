import { toRaw } from 'vue'

/** The field that tells the rows of a list apart, or a function that does. */
export type RowKey<Row> = (keyof Row & string) | ((row: Row) => PropertyKey)

/** Texts, since a slot takes no symbol for its key. */
const ownKeys = new WeakMap<object, string>()
let keysGiven = 0

/** A row without a key of the service's is known by itself: it never takes a neighbour's state. */
export function keyOf<Row>(row: Row, rowKey?: RowKey<Row>): PropertyKey {
  const key = typeof rowKey === 'function' ? rowKey(row) : rowKey && row[rowKey]
  if (key !== undefined && key !== null) return key as PropertyKey
  if (typeof row !== 'object' || row === null) return String(row)
  const record = toRaw(row)
  if (!ownKeys.has(record)) ownKeys.set(record, `own-${++keysGiven}`)
  return ownKeys.get(record)!
}
