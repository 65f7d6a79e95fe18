import type { VideoLog } from '@/domain/learning/records/videoLog'
import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'

interface Place extends Partial<Pick<VideoLog, 'playTime' | 'playEnd'>> {
  courseId?: Id
  moduleId: Id
  mealId?: Id | null
}

/** The play page at a chapter of the lecture records, and at the second where it was left. */
export const resumePath = ({ courseId, moduleId, playTime, playEnd, mealId }: Place) =>
  pagePath('/packages/course/views/coursePlay/coursePlay', {
    id: courseId,
    moduleId,
    playTime,
    replay: playEnd,
    mealId: mealId ?? '',
    isFromLectureRecord: 1,
  })
