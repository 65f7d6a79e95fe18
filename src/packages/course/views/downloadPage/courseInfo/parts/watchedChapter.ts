import type { Chapter } from '@/domain/course/chapter'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { mealOf } from '@/domain/download/courses'
import { savedDefinition } from '@/domain/download/savedVideos'
import type { WatchedChapter } from '@/domain/learning/records/useWatching'
import type { VideoStart } from '@/domain/video/types'
import { useRootStore } from '@/store'
import type { DownloadItem } from '@/store/types'

export interface OfflineVideo extends VideoStart {
  chapter: Chapter
  record: DownloadItem
}

/**
 * The learning record of a saved video. It names the package if the learner downloaded the video
 * from one.
 */
export const watchedChapter = (
  { chapter, record, initialTime }: OfflineVideo,
  { goodsId }: CourseInfo,
): WatchedChapter => ({
  memberId: useRootStore().uid,
  courseId: record.selectCourseId,
  mealId: mealOf(record),
  goodsId,
  moduleId: chapter.chapterId,
  videoId: chapter.videoId || undefined,
  definition: savedDefinition,
  initialTime,
})
