import { goodAnswer, type Answer } from '../outcome/failure'

/** The rows of an answer for a paged list: its `rows`, or those that `read` finds elsewhere. */
export function rowsOf<Row>(call: Promise<Answer & { rows?: Row[] | null }>): Promise<Row[]>
export function rowsOf<Given extends Answer, Row>(
  call: Promise<Given>,
  read: (answer: Given) => Row[] | null | undefined,
): Promise<Row[]>
export async function rowsOf(
  call: Promise<Answer>,
  read = (answer: Answer & { rows?: unknown[] | null }) => answer.rows,
) {
  return read(await goodAnswer(call)) ?? []
}
