/*
 * Maps a loaded chapter and its log to video parameters; the furthest percentage becomes seconds
 * (25 of 600 gives 150), and no log gives 0.
 */
import type { CourseInfo } from '@/domain/course/courseInfo'
import type { VideoParams } from '@/domain/video/types'
import type { LoadedVideo } from './useCoursePlayback'

export const videoParamsOf = ({ chapter, log }: LoadedVideo, course?: CourseInfo): VideoParams => ({
  title: chapter.chapterName,
  videoId: chapter.ccVideoId || chapter.videoId || '',
  chapterId: chapter.chapterId,
  objectType: course?.objectType ?? 0,
  maxPlayProcess: log ? (log.maxPlayProcess * log.totalTime) / 100 : 0,
  playEnd: log?.playEnd ?? 0,
})
