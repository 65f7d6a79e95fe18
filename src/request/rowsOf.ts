import type { SchoolAnswer } from './types'

/** What a paged list takes: the rows of a good answer, also when there are none, else nothing. */
export async function rowsOf<Row>(call: Promise<SchoolAnswer<unknown, Row>>) {
  const { code, rows } = await call
  return code === 200 ? (rows ?? []) : undefined
}
