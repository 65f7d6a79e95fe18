import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { addAnswerLogPath } from '../api'

export default {
  path: addAnswerLogPath,
  accepted: () => emitAppEvent('practiceTaken'),
} satisfies OwedRule
