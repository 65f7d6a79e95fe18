import { addVideoLogPath } from '@/domain/course/courseApi'
import type { SentVideoLog, VideoLog } from '@/domain/course/records'
import type { OwedRule } from '@/request/owed'
import { logOf } from './progress'
import { askLogs, heardLogs, hearOf } from './storedLogs'

/** The service adds up the seconds of every record, and makes a new row of each without an id. */
export default {
  path: addVideoLogPath,

  merge: (older, newer) => ({
    ...newer,
    initialTime: older.initialTime,
    countTimePlay: older.countTimePlay + newer.countTimePlay,
  }),

  async arrived(sent, flags) {
    const stored = logOf(await askLogs(sent, flags), sent.moduleId)
    return stored?.playTime == sent.playTime ? { code: 200, data: stored } : undefined
  },

  async prepare(sent, flags) {
    // A row that this window has not heard of may come from another window, or another phone.
    const stored =
      logOf(heardLogs(sent), sent.moduleId) ?? logOf(await askLogs(sent, flags), sent.moduleId)
    return { ...sent, id: stored?.id }
  },

  accepted: (sent, { data }) => data && hearOf(sent, data as VideoLog),
} satisfies OwedRule<SentVideoLog>
