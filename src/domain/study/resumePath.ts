import type { VideoLog } from '@/domain/learning/records/videoLog'
import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'

interface Place extends Partial<Pick<VideoLog, 'playTime' | 'playEnd'>> {
  courseId?: Id
  moduleId: Id
  mealId?: Id | null
}

/** Opens the play page at the chapter and the second at which the learner stopped. */
export const resumePath = ({ courseId, moduleId, playTime, playEnd, mealId }: Place) =>
  pagePath('/packages/course/views/coursePlay/coursePlay', {
    id: courseId,
    moduleId,
    playTime,
    replay: playEnd,
    mealId: mealId ?? '',
    isFromLectureRecord: 1,
  })
