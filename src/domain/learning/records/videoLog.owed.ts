import { addVideoLogPath } from '@/domain/course/courseApi'
import type { SentVideoLog, VideoLog } from './videoLog'
import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import type { RequestFlags } from '@/request/school/request'
import { logOf, placeAfter } from './progress'
import { askLogs } from './storedLogs'

const askLog = async (sent: SentVideoLog, flags: RequestFlags) =>
  logOf(await askLogs(sent, flags), sent.moduleId)

/**
 * The service adds up the seconds of every record, and makes a new row of each without an id. It
 * takes any place, also one behind that which another phone or window has told it meanwhile.
 */
export default {
  path: addVideoLogPath,

  merge: (older, newer) => ({
    ...newer,
    initialTime: older.initialTime,
    playTime: placeAfter(newer, older),
    countTimePlay: older.countTimePlay + newer.countTimePlay,
  }),

  before: askLog,

  prepare: (sent, stored?: VideoLog) => ({
    ...sent,
    id: stored?.id,
    playTime: placeAfter(sent, stored),
  }),

  async arrived(sent, flags, before) {
    const stored = await askLog(sent, flags)
    const hasChanged = JSON.stringify(stored) !== JSON.stringify(before)
    const isTaken = hasChanged && stored?.playTime == placeAfter(sent, stored)
    return isTaken ? { code: 200, data: stored } : undefined
  },

  accepted: () => emitAppEvent('recordTaken'),
} satisfies OwedRule<SentVideoLog>
