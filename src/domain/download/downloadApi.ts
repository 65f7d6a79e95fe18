/*
 * Two calls around a download: one gets the address before the transfer, the other reports the
 * chapter once the lists are stored.
 */
import { memberCall, memberDeed } from '@/request/school/calls'
import type { Id } from '@/store/types'

/** The address to download a video from. */
export const getSourseUrl = memberCall<string, never, { videoId: string; serviceProvider: string }>(
  '/api-pro/school/course/video/playSourceUrl',
)

export const videoDownloadLog = memberDeed<
  never,
  never,
  { courseId: Id; chapterId: Id; userId: Id }
>('/api-pro/school/member/videoDownloadLog/add', 'POST')
