import type { Id } from '@/store/types'

/**
 * A node of a course's tree, which has two levels. A node with children is a folder and cannot be
 * played.
 */
export interface Chapter {
  chapterId: Id
  chapterName: string
  childrens?: Chapter[] | null
  /** Inside a package: the member course to which its records belong. */
  courseId?: Id
  /** 1 and 2 video, 3 live, 4 article. Any other has no content. */
  type?: Id | null
  videoId?: string | null
  ccVideoId?: string | null
  /** 3 means the CC service, for a video and for a live room. */
  serviceProvider?: Id | null
  /** "0" if the video or room belongs to the school's own CC account, not to the leader's. */
  isLeader?: string | null
  /** 1 means that it can be played without owning the course. */
  isAudition?: Id | null
  /** 1 on air, 2 upcoming, 3 ended. */
  liveStatus?: Id | null
  liveNo?: Id | null
  liveStartTime?: string | null
  liveEndTime?: string | null
  liveTimeText?: string | null
  /** Replays of a live. */
  records?: { id: Id }[] | null
  /** In seconds. */
  dateLength?: number | null
  dateLengthText?: string | null

  /** Added on the phone from the learning record: the percentage watched, and the last position. */
  playProcess?: number
  playTime?: number
}

export interface PlayAddress {
  /** "FD", "LD", "SD" or "HD". */
  definition: string
  playURL: string
}
