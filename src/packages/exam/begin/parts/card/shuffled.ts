import type { ListedQuestion } from '@/domain/answering/types'
import { groupedBy } from '@/util/groupedBy'

/**
 * Returns a random order that is always the same for one seed. So a continued attempt has its
 * questions and their options in the same places.
 */
export const shuffled = <Entry>(entries: Entry[], seed: string) =>
  entries
    .map((entry, place) => ({ entry, lot: scrambled(`${place}/${seed}`) }))
    .toSorted((a, b) => a.lot - b.lot)
    .map(({ entry }) => entry)

/** Shuffles the cases of a paper. The questions of one case build on each other, so they stay. */
export function shuffledCases<Question extends Pick<ListedQuestion, 'parentId'>>(
  questions: Question[],
  seed: string,
) {
  const cases = groupedBy(questions, (question) =>
    Number(question.parentId) ? String(question.parentId) : question,
  )
  return shuffled(cases, seed).flatMap(([, ofCase]) => ofCase)
}

function scrambled(text: string) {
  let hash = 0
  for (const character of text) {
    hash = Math.imul(hash ^ character.codePointAt(0)!, 0x9e3779b1)
    hash ^= hash >>> 15
  }
  return hash
}
