/*
 * Settles an owed answer once the service accepts it. `keepLatest` runs before the events, so a
 * listener that loads the card again through `withLatest` already finds the answer there.
 */
import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { addAnswerLogPath } from '../api'
import { recentAttempts } from '../attemptRecords'
import { keepLatest } from '../latestAnswers'
import type { AnswerLog } from '../types'

export default {
  path: addAnswerLogPath,
  probe: (flags) => recentAttempts(flags),
  accepted(log) {
    keepLatest(log)
    emitAppEvent('answerTaken', log)
    emitAppEvent('practiceTaken')
  },
} satisfies OwedRule<AnswerLog>

declare module '@/platform/events' {
  interface AppEvents {
    /** The service has accepted an answer, perhaps only after a retry. */
    answerTaken: AnswerLog
  }
}
