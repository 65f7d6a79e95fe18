import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { againIfBusy } from '@/request/school/againIfBusy'
import { answerCard, paperSubmitPath } from '../api'
import { recentAttempts } from '../attemptRecords'
import type { PaperSubmit } from '../types'
import { counted } from './counted'
import { finishTaken, isHandedIn } from './finish'

export default {
  path: paperSubmitPath,
  probe: (flags) => recentAttempts(flags),

  /** A finish is final, so a later save does not replace it. */
  merge: (older, newer) => (older.isEnd ? older : newer),

  /**
   * Count again, because the learner may have continued the paper on another device. Chapters never
   * owe a submit. A finish is final, so it tries more than once to get the card.
   */
  before(submit, flags) {
    const { paperId, answerId, isEnd } = submit
    const ask = () => answerCard({ paperId, answerId }, { ...flags, once: !isEnd })
    return counted(submit, isEnd ? ask() : againIfBusy(ask))
  },
  prepare: (submit, recounted?: PaperSubmit) => recounted ?? submit,

  /** A save may safely arrive twice. */
  needsAsking: ({ isEnd }) => !!isEnd,

  arrived: async (submit, flags) => ((await isHandedIn(submit, flags)) ? { code: 200 } : undefined),

  accepted: ({ isEnd, answerId }) =>
    isEnd ? finishTaken(answerId) : emitAppEvent('practiceTaken'),
} satisfies OwedRule<PaperSubmit>
