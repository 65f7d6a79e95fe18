/*
 * Decides whether the shown course may be downloaded, and passes the whole course to the chooser
 * or the current chapter to the queue. Both ways name the course through place, so that they file
 * a lesson under the same ids.
 */
import { computed } from 'vue'
import { openDownloadChooser, putCourseInDownloads } from '@/domain/download/courses'
import { downloadVideo } from '@/domain/download/queue'
import { isSaved } from '@/domain/download/savedVideos'
import { toast } from '@/platform/feedback'
import { usePage, usePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import { claimsOf } from './claims'
import { coursePlayModule } from './coursePlayModule'

export function useDownloads() {
  const page = usePage()
  const { mealId } = page.query
  const play = usePageModule(coursePlayModule)

  // Only undefined falls through to the course's own setting; a false from the package is final.
  const mayDownload = computed(
    () => claimsOf(page, useRootStore().uid).mayDownload ?? play.course.content?.canDownload == 1,
  )
  const refuse = () => toast('购买7天内不能下载')

  // In package 9, course 5 gives courseId 9 and selectCourseId 5. Without a package both are 5.
  function place() {
    const { courseId } = play.course.content!
    return { courseId: mealId || courseId, selectCourseId: courseId }
  }

  return {
    mayDownload,

    downloadClick: () =>
      mayDownload.value
        ? openDownloadChooser({ ...play.course.content!, chapters: play.chapters }, place())
        : refuse(),

    /** Adds the current chapter to the downloads. */
    startDownload() {
      const { chapter } = play.playback.video!
      if (!mayDownload.value) return refuse()
      if (isSaved(chapter)) return toast('您已下载')
      putCourseInDownloads(play.course.content!)
      // Show this first: if the browser cannot save files, its message has to replace this one.
      toast('已加入加载队列')
      // The ids from place come last because they must replace the chapter's own courseId.
      downloadVideo({ ...chapter, ...place() })
    },
  }
}
