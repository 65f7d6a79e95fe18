import { toRaw } from 'vue'

/** The field that identifies a row, or a function that returns its key. */
export type RowKey<Row> = (keyof Row & string) | ((row: Row) => PropertyKey)

/** Texts, because a slot cannot have a symbol as its key. */
const ownKeys = new WeakMap<object, string>()
let keysGiven = 0

function ownKey(row: object) {
  const record = toRaw(row)
  if (!ownKeys.has(record)) ownKeys.set(record, `own-${++keysGiven}`)
  return ownKeys.get(record)!
}

/**
 * Each row with its key. A row without a key, or with the same one as an earlier row, is identified
 * by its object. So it never takes over a neighbour's state, and both of two equal rows can
 * disappear.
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
