import { addVideoLogPath, type SentVideoLog, type VideoLog } from './videoLog'
import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import type { RequestFlags } from '@/request/school/request'
import { noteAccepted, withAccepted } from './accepted'
import { logOf, placeAfter } from './progress'
import { askLogs } from './storedLogs'

const askLog = async (sent: SentVideoLog, flags: RequestFlags) =>
  logOf(await askLogs(sent, flags), sent.moduleId)

/**
 * The service adds up the seconds of all records, and creates a new row for a record without an id.
 * It also accepts a position behind one that another device has sent, so every attempt asks for
 * that first.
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

  prepare(sent, stored?: VideoLog) {
    const known = logOf(withAccepted(stored ? [stored] : [], sent), sent.moduleId)
    return { ...sent, id: known?.id, playTime: placeAfter(sent, known) }
  },

  async arrived(sent, flags, before) {
    const stored = await askLog(sent, flags)
    const hasChanged = JSON.stringify(stored) !== JSON.stringify(before)
    const isTaken = hasChanged && stored?.playTime == placeAfter(sent, stored)
    return isTaken ? { code: 200, data: stored } : undefined
  },

  accepted(sent, { data }) {
    noteAccepted(sent, (data as VideoLog | null) ?? undefined)
    emitAppEvent('recordTaken')
  },
} satisfies OwedRule<SentVideoLog>
