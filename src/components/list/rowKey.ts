import { toRaw } from 'vue'

/** The field that tells the rows of a list apart, or a function that does. */
export type RowKey<Row> = (keyof Row & string) | ((row: Row) => PropertyKey)

/** Texts, since a slot takes no symbol for its key. */
const ownKeys = new WeakMap<object, string>()
let keysGiven = 0

function ownKey(row: object) {
  const record = toRaw(row)
  if (!ownKeys.has(record)) ownKeys.set(record, `own-${++keysGiven}`)
  return ownKeys.get(record)!
}

/**
 * Each row with its key. Without one of the service's, or with that of a row before it, a row is known
 * by itself: it never takes a neighbour's state, and of two alike none stays behind when both should go.
 */
export function withKeys<Row extends object>(rows: readonly Row[], rowKey?: RowKey<Row>) {
  const given = new Set<unknown>([undefined, null])
  return rows.map((row) => {
    const key = typeof rowKey === 'function' ? rowKey(row) : rowKey && row[rowKey]
    if (given.has(key)) return { row, key: ownKey(row) }
    given.add(key)
    return { row, key: key as PropertyKey }
  })
}
