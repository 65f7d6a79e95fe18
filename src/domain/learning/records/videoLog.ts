import type { Id } from '@/store/types'

/**
 * How far a member has got in one chapter. The service has one record for each member and chapter.
 */
export interface VideoLog {
  /** Missing until the service has stored it. */
  id?: Id | null
  /** The chapter. */
  moduleId: Id
  /** The last position and the video's length, in seconds. */
  playTime: number
  totalTime: number
  /** The last position and the furthest one, in percent. */
  playProcess: number
  maxPlayProcess: number
  /** 1 once the chapter has been watched to its end. */
  playEnd: number
}

/** A watched stretch, as it is sent to the service. */
export interface SentVideoLog extends Pick<VideoLog, 'id' | 'moduleId' | 'playTime' | 'totalTime'> {
  /** The member who started the video. */
  memberId: Id
  courseId: Id
  /** The package in which the course was opened. */
  mealId?: Id | null
  goodsId?: Id | null
  videoId?: string | null
  definition?: string
  /** The position at which the stretch began. */
  initialTime: number
  /** Seconds that were really watched since the last record. */
  countTimePlay: number
}

/** Learning records are stored first, and sent to this path as soon as possible. */
export const addVideoLogPath = '/api-pro/school/member/videoLog/addVideoLog'
