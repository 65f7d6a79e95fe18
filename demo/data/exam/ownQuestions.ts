import type { Learner } from './learner'
import { isUnder, type Question } from './questions'
import { subjectWithId } from './subjects'

/** The filters that a request can set for the error book and the favourites. */
type Filters = Partial<
  Record<'type' | 'specialtyId' | 'subjectId' | 'questionType' | 'knowledgeId', unknown>
>

export const passes = (question: Question, asked: Filters) =>
  subjectWithId(question.subjectId)!.major.id == asked.specialtyId &&
  (!asked.subjectId || question.subjectId == asked.subjectId) &&
  (!asked.questionType || question.questionType == asked.questionType) &&
  (!asked.knowledgeId || isUnder(question, asked.knowledgeId))

/** The favourites if `type` is "star", otherwise the error book. The newest come first. */
export const ownQuestions = ({ favourites, errorBook }: Learner, asked: Filters) =>
  [...(asked.type === 'star' ? favourites : errorBook).values()]
    .filter(({ question }) => passes(question, asked))
    .toReversed()
