/*
 * Sends two requests to the school's API, one for a video's source and one that posts a download
 * record, both with `quiet`.
 */
import type { Id } from '@/store/types'
import { quiet } from '@/request/calls'
import { request } from '@/request/school'

export const getSourseUrl = (data: { videoId: string; serviceProvider: Id }) =>
  request('/api-pro/school/course/video/playSourceUrl', { data }, quiet)

export const videoDownloadLog = (data: { courseId: Id; chapterId: Id; userId: unknown }) =>
  request('/api-pro/school/member/videoDownloadLog/add', { method: 'post', data }, quiet)
