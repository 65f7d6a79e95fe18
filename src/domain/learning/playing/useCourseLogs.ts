import { onScopeDispose, ref, shallowRef } from 'vue'
import type { Chapter } from '@/domain/course/chapter'
import { isSaved } from '@/domain/download/savedVideos'
import type { VideoLog } from '../records/videoLog'
import { onPageShow } from '@/platform/pages'
import { aMoment } from '@/request/road/patience'
import { quiet, silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { pause } from '@/util/pause'
import { getVideoLogs } from '../records/getVideoLogs'

/** How long a tapped lesson waits for its record at most, in milliseconds. */
const patience = 5000

/**
 * The member's records of the course that a page lists. Without its record a chapter would begin at
 * 0. Every return to the page loads them again, because the learner may have watched on another
 * device or in the offline player.
 */
export function useCourseLogs(courseId: () => Id) {
  const store = useRootStore()
  const videoLogs = shallowRef<VideoLog[]>([])
  /**
   * The records are still loading, or failed to load. The learner has already been told of a
   * failure.
   */
  const lacksLogs = ref(false)
  let hasCome = false
  let onTheirWay: Promise<unknown> | undefined
  /** When the learner first tapped a lesson while they were loading. */
  let tappedAt: number | undefined

  function ask(flags = quiet): Promise<{ logs?: VideoLog[] } | undefined> {
    const known = videoLogs.value
    const asked = getVideoLogs(courseId(), flags).then((logs) => {
      if (asked !== onTheirWay) return undefined
      // The answer may lack what the page has recorded since the request.
      if (logs && known !== videoLogs.value) return ask(flags)
      onTheirWay = undefined
      hasCome ||= Boolean(logs)
      lacksLogs.value = Boolean(store.uid) && !hasCome
      if (logs) videoLogs.value = logs
      return lacksLogs.value ? undefined : { logs }
    })
    onTheirWay = asked
    tappedAt = undefined
    return asked
  }

  function forgetLogs() {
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
    /**
     * Resolves without `logs` for a guest. Resolves with nothing if the records failed to load or a
     * newer request has replaced this one: then nothing starts.
     */
    loadLogs() {
      forgetLogs()
      lacksLogs.value = Boolean(store.uid)
      return ask()
    },
    /** For a tapped video. Retries records that failed to load. */
    async awaitLogs(chapter: Chapter) {
      const asked = onTheirWay ?? (lacksLogs.value && navigator.onLine ? ask() : undefined)
      tappedAt ??= Date.now()
      const end = tappedAt + (hasCome || isSaved(chapter) ? aMoment : patience)
      // A silent network answers after a minute. Further taps do not wait anew.
      await Promise.race([asked, pause(end - Date.now())])
    },
  }
}
