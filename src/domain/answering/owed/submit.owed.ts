import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { paperSubmitPath } from '../api'
import type { PaperSubmit } from '../types'
import { finishTaken, isHandedIn } from './finish'

export default {
  path: paperSubmitPath,

  /** Nothing takes a finish back. */
  merge: (older, newer) => (older.isEnd ? older : newer),

  /** A save does no harm when it arrives twice. */
  needsAsking: ({ isEnd }) => !!isEnd,

  arrived: async (submit, flags) => ((await isHandedIn(submit, flags)) ? { code: 200 } : undefined),

  accepted: ({ isEnd, answerId }) =>
    isEnd ? finishTaken(answerId) : emitAppEvent('practiceTaken'),
} satisfies OwedRule<PaperSubmit>
