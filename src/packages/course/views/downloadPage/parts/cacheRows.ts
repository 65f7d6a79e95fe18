import { getMyCourse } from '@/domain/course/courseApi'
import type { MyCourse } from '@/domain/course/types'
import { savedCourses } from '@/domain/download/courses'
import { savedText } from '@/domain/download/sizes'
import { knownPlaces } from '@/domain/learning/records/places'
import { logOf } from '@/domain/learning/records/progress'
import type { ListPage } from '@/request/load/usePagedList'
import { silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'
import type { DownloadItem, Id } from '@/store/types'

export interface CacheRow extends Pick<
  MyCourse,
  'courseId' | 'courseName' | 'courseType' | 'iconZfx' | 'learnProcess'
> {
  videoSize: string
}

/** Offline a row is a course of its own; online it is what the member owns, a package as a whole. */
export const recordsOf = (id: Id, noNet: boolean) =>
  useRootStore().downloadArr.filter((item) => (noNet ? item.selectCourseId : item.courseId) == id)

const bytesOf = (records: DownloadItem[], weight = (_item: DownloadItem) => 1) =>
  records.reduce((sum, item) => sum + (item.videoSizeBytes ?? 0) * weight(item), 0)

/** In percent of what is saved: a long lesson counts for more than a short one. */
function watchedShare(courseId: Id, records: DownloadItem[]) {
  const places = knownPlaces(courseId)
  const watched = bytesOf(records, ({ chapterId }) => logOf(places, chapterId)?.playProcess ?? 0)
  return Math.floor(watched / (bytesOf(records) || 1))
}

/** All saved courses at once. Their pictures would need the network, so covers are drawn. */
export async function downPage() {
  const rows = savedCourses().map(({ courseId, courseName }): CacheRow => {
    const records = recordsOf(courseId, true)
    const videoSize = savedText(bytesOf(records))
    return { courseId, courseName, videoSize, learnProcess: watchedShare(courseId, records) }
  })
  return { rows, total: rows.length }
}

/** Those of the member's courses that have downloads. */
export async function loadPage({ num, size }: ListPage): Promise<CacheRow[]> {
  const {
    downloadArr,
    userInfo: { userId },
  } = useRootStore()
  if (downloadArr.length === 0 || !userId) return []
  const courseIds = downloadArr.map(({ courseId }) => courseId).join(',')
  const rows = await rowsOf(
    getMyCourse({ pageNum: num, pageSize: size, userId, courseIds }, silent),
  )
  const sizeOf = ({ courseId }: MyCourse) => savedText(bytesOf(recordsOf(courseId, false)))
  return rows.map((row) => Object.assign(row, { videoSize: sizeOf(row) }))
}
