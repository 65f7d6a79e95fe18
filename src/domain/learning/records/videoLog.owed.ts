import { addVideoLogPath } from '@/domain/course/courseApi'
import type { SentVideoLog, VideoLog } from './videoLog'
import { emitAppEvent } from '@/platform/events'
import type { OwedRule } from '@/request/owed'
import { logOf, placeAfter } from './progress'
import { askLogs, heardLogs, hearOf } from './storedLogs'

const heardOf = (sent: SentVideoLog) => logOf(heardLogs(sent), sent.moduleId)

/** The stored row may have this place from an earlier time: all who finish stop at the end. */
const mayRepeat = (sent: SentVideoLog) =>
  sent.playTime >= sent.totalTime - 1 || placeAfter(sent, heardOf(sent)) == heardOf(sent)?.playTime

/** The service adds up the seconds of every record, and makes a new row of each without an id. */
export default {
  path: addVideoLogPath,

  merge: (older, newer) => ({
    ...newer,
    initialTime: older.initialTime,
    playTime: placeAfter(newer, older),
    missesPlace: newer.missesPlace || older.missesPlace,
    countTimePlay: older.countTimePlay + newer.countTimePlay,
  }),

  before: (sent) => JSON.stringify(heardOf(sent)),

  async arrived(sent, flags, before) {
    const stored = logOf(await askLogs(sent, flags), sent.moduleId)
    const isNew = stored?.playTime == placeAfter(sent, stored) && JSON.stringify(stored) !== before
    return isNew ? { code: 200, data: stored } : undefined
  },

  async prepare(sent, flags) {
    // A row that this window has not heard of may come from another window, or another phone.
    if (!heardOf(sent) || mayRepeat(sent) || sent.missesPlace) await askLogs(sent, flags)
    const stored = heardOf(sent)
    return { ...sent, id: stored?.id, playTime: placeAfter(sent, stored), missesPlace: undefined }
  },

  accepted(sent, { data }) {
    if (data) hearOf(sent, data as VideoLog)
    emitAppEvent('recordTaken')
  },
} satisfies OwedRule<SentVideoLog>
