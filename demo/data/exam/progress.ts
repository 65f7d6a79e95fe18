import type { Context } from 'hono'
import { memberOf } from '../../answers'
import type { Chapter } from './chapters'
import { countsOf, type Answer, type Attempt } from './learner'
import { learnerOf } from './learners'
import { questionsUnder } from './questions'

/** For lists that guests may see too. A guest is a learner who has done nothing yet. */
export const callerOf = (context: Context) => learnerOf(memberOf(context) ?? { userId: 0 })

export const percent = (part: number, whole: number) => whole && Math.round((part * 100) / whole)

export const isOfMajor = (majorId: unknown) => (attempt: Attempt) => attempt.specialtyId == majorId

/** How many questions of these chapters the learner has answered, and how well. */
export function progressIn(
  answers: Map<number, Answer>,
  chapters: Chapter[],
  only?: Parameters<typeof questionsUnder>[1],
) {
  const questions = questionsUnder(chapters, only)
  return { questionNum: questions.length, ...countsOf(questions.map(({ id }) => answers.get(id))) }
}
