import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { answerCard, paperSubmitPath } from '../api'
import type { PaperSubmit } from '../types'
import { counted } from './counted'
import { finishTaken, isHandedIn } from './finish'

export default {
  path: paperSubmitPath,

  /** Nothing takes a finish back. */
  merge: (older, newer) => (older.isEnd ? older : newer),

  /** Another device may have continued the paper meanwhile. Chapters never owe a submit. */
  before: (submit, flags) =>
    counted(submit, answerCard({ paperId: submit.paperId, answerId: submit.answerId }, flags)),
  prepare: (submit, recounted?: PaperSubmit) => recounted ?? submit,

  /** A save does no harm when it arrives twice. */
  needsAsking: ({ isEnd }) => !!isEnd,

  arrived: async (submit, flags) => ((await isHandedIn(submit, flags)) ? { code: 200 } : undefined),

  accepted: ({ isEnd, answerId }) =>
    isEnd ? finishTaken(answerId) : emitAppEvent('practiceTaken'),
} satisfies OwedRule<PaperSubmit>
