import { onScopeDispose, ref, shallowRef } from 'vue'
import type { VideoLog } from '../records/videoLog'
import { useAppEvent } from '@/platform/events'
import { quiet } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { getVideoLogs } from '../records/getVideoLogs'

/**
 * The member's records of the course that a page lists. Without its record a chapter would begin at
 * 0, and the learner's place be written over.
 */
export function useCourseLogs(courseId: () => Id) {
  const store = useRootStore()
  const videoLogs = shallowRef<VideoLog[]>([])
  /** They are on their way, or did not come, which has been said. */
  const lacksLogs = ref(false)
  let onTheirWay: Promise<unknown> | undefined
  /** Counts the courses and members that the page has gone through. */
  let turn = 0

  function ask() {
    const asked = getVideoLogs(courseId(), quiet).then((logs) => {
      if (asked !== onTheirWay) return undefined
      onTheirWay = undefined
      lacksLogs.value = Boolean(store.uid) && !logs
      if (logs) videoLogs.value = logs
      return lacksLogs.value ? undefined : { logs }
    })
    onTheirWay = asked
    return asked
  }

  function forgetLogs() {
    turn++
    onTheirWay = undefined
    videoLogs.value = []
    lacksLogs.value = false
  }
  onScopeDispose(forgetLogs)

  // The learner was at the saved lessons, and may have gone on there.
  useAppEvent('update', async () => {
    const before = turn
    const logs = videoLogs.value.length > 0 && (await getVideoLogs(courseId()))
    if (logs && before === turn) videoLogs.value = logs
  })

  return {
    videoLogs,
    lacksLogs,
    forgetLogs,
    /** A guest has no `logs`. Nothing when they did not come or were overtaken: nothing starts then. */
    loadLogs() {
      forgetLogs()
      lacksLogs.value = Boolean(store.uid)
      return ask()
    },
    /** For a tapped chapter: asks again for what did not come. False when the page has moved on. */
    async awaitLogs() {
      const before = turn
      await (onTheirWay ?? (lacksLogs.value && navigator.onLine && ask()))
      return before === turn
    },
  }
}
