import { failureOf, isGood } from '@/request/failure'
import type { OwedRule } from '@/request/owed'
import { paperSubmitPath } from '../api'
import type { PaperSubmit } from '../types'
import { finishAgain, finishTaken, isRefusal } from './finish'

export default {
  path: paperSubmitPath,

  /** Nothing takes a finish back. */
  merge: (older, newer) => (older.isEnd ? older : newer),

  /** A save does no harm when it arrives twice. */
  async arrived(submit, flags) {
    if (!submit.isEnd) return undefined
    const answer = await finishAgain(submit, flags)
    if (isGood(answer)) return answer
    if (isRefusal(answer)) return undefined
    throw failureOf(answer)
  },

  accepted: ({ isEnd, answerId }) => isEnd && finishTaken(answerId),
} satisfies OwedRule<PaperSubmit>
