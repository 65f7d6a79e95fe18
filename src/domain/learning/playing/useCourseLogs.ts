import { onScopeDispose, ref, shallowRef } from 'vue'
import type { VideoLog } from '../records/videoLog'
import { onPageShow } from '@/platform/pages'
import { quiet, silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { getVideoLogs } from '../records/getVideoLogs'

/**
 * The member's records of the course that a page lists. Without its record a chapter would begin at
 * 0. At every return they are asked for again: the learner may have gone on with another device, or
 * with the saved lessons.
 */
export function useCourseLogs(courseId: () => Id) {
  const store = useRootStore()
  const videoLogs = shallowRef<VideoLog[]>([])
  /** They are on their way, or did not come, which has been said. */
  const lacksLogs = ref(false)
  let hasCome = false
  let onTheirWay: Promise<unknown> | undefined
  /** Counts the courses and members that the page has gone through. */
  let turn = 0

  function ask(flags = quiet): Promise<{ logs?: VideoLog[] } | undefined> {
    const known = videoLogs.value
    const asked = getVideoLogs(courseId(), flags).then((logs) => {
      if (asked !== onTheirWay) return undefined
      // What the page has recorded during the question may be missing in its answer.
      if (logs && known !== videoLogs.value) return ask(flags)
      onTheirWay = undefined
      hasCome ||= Boolean(logs)
      lacksLogs.value = Boolean(store.uid) && !hasCome
      if (logs) videoLogs.value = logs
      return lacksLogs.value ? undefined : { logs }
    })
    onTheirWay = asked
    return asked
  }

  function forgetLogs() {
    turn++
    onTheirWay = undefined
    hasCome = false
    videoLogs.value = []
    lacksLogs.value = false
  }
  onScopeDispose(forgetLogs)
  onPageShow(() => void (hasCome && ask(silent)))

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
