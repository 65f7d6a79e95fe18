import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { addAnswerLogPath } from '../api'
import { recentAttempts } from '../attemptRecords'

export default {
  path: addAnswerLogPath,
  probe: (flags) => recentAttempts(flags),
  accepted: () => emitAppEvent('practiceTaken'),
} satisfies OwedRule
