import { emitAppEvent } from '@/platform/events'
import { stillOwed, type OwedRule } from '@/request/owed'
import { paperSubmitPath } from '../api'
import type { PaperSubmit } from '../types'
import { finishTaken, isHandedIn } from './finish'
import { aboutAttempt, answersAmong } from './owedCalls'
import { withoutAnswers } from './withoutAnswers'

export default {
  path: paperSubmitPath,

  /** Nothing takes a finish back. */
  merge: (older, newer) => (older.isEnd ? older : newer),

  /** Answers on which the service breaks down at every try do not hold it up, nor do they count. */
  prepare: async (submit) =>
    withoutAnswers(submit, answersAmong(await stillOwed(aboutAttempt(submit.answerId)))),

  /** A save does no harm when it arrives twice. */
  needsAsking: ({ isEnd }) => !!isEnd,

  arrived: async (submit, flags) => ((await isHandedIn(submit, flags)) ? { code: 200 } : undefined),

  accepted: ({ isEnd, answerId }) =>
    isEnd ? finishTaken(answerId) : emitAppEvent('practiceTaken'),
} satisfies OwedRule<PaperSubmit>
