/*
 * Sends an owed removal from the error book again by its question id, and announces the change in
 * practice once the service has accepted it.
 */
import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import type { Id } from '@/store/types'
import { delErrorPath, delErrorQuestion } from '../api'
import { recentAttempts } from '../attemptRecords'

export default {
  path: delErrorPath,
  send: (asked, flags) => delErrorQuestion(asked.questionId, { ...asked }, flags),
  probe: (flags) => recentAttempts(flags),
  accepted: () => emitAppEvent('practiceTaken'),
} satisfies OwedRule<{ userId: Id; questionId: Id }>
