import { getMyCourse } from '@/domain/course/courseApi'
import type { MyCourse } from '@/domain/course/types'
import { mealOf, savedCourses } from '@/domain/download/courses'
import { savedText } from '@/domain/download/sizes'
import { knownPlaces } from '@/domain/learning/records/places'
import { logOf } from '@/domain/learning/records/progress'
import { isExpired } from '@/domain/study/myCourses'
import type { Answer } from '@/request/outcome/failure'
import { rowsOf } from '@/request/load/rowsOf'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { DownloadItem, Id } from '@/store/types'
import { mayStudy } from './mayStudy'

export interface CacheRow extends Pick<
  MyCourse,
  'courseId' | 'courseName' | 'courseType' | 'iconZfx' | 'learnProcess' | 'isValid'
> {
  records: DownloadItem[]
  videoSize: string
  /** The package through which the member owns the course. */
  mealId?: Id
  /** The current member may not watch it: somebody else saved it, or its time is over. */
  isClosed?: boolean
}

const bytesOf = (records: DownloadItem[], weight = (_item: DownloadItem) => 1) =>
  records.reduce((sum, item) => sum + (item.videoSizeBytes ?? 0) * weight(item), 0)

/** The watched percentage of everything saved. A long lesson counts for more than a short one. */
function watchedShare(courseId: Id, records: DownloadItem[]) {
  const places = knownPlaces(courseId)
  const watched = bytesOf(records, ({ chapterId }) => logOf(places, chapterId)?.playProcess ?? 0)
  return Math.floor(watched / (bytesOf(records) || 1))
}

const sizeOf = (records: DownloadItem[]) => savedText(bytesOf(records))

/** A course as far as the phone knows it without the school. */
function savedRow(courseId: Id, saved: DownloadItem[]): CacheRow {
  const records = saved.filter((item) => item.selectCourseId == courseId)
  const course = savedCourses().find((entry) => entry.courseId == courseId)
  return {
    // Use the id as the school writes it, so that the row keeps its key and its selection.
    courseId: course?.courseId ?? courseId,
    courseName: course?.courseName ?? '',
    mealId: records[0] && mealOf(records[0]),
    learnProcess: watchedShare(courseId, records),
    records,
    videoSize: sizeOf(records),
  }
}

const savedRowsOf = (records: DownloadItem[]) =>
  [...new Set(records.map(({ selectCourseId }) => String(selectCourseId)))].map((id) =>
    savedRow(id, records),
  )

/** The courses saved on the phone. Sends no request. */
export const savedRows = () => savedRowsOf(useRootStore().downloadArr)

/**
 * Returns all saved courses at once. Their pictures would need the network, so the list draws
 * covers.
 */
export async function downPage() {
  const { downloadArr } = useRootStore()
  const rows = savedCourses().map(({ courseId }) => savedRow(courseId, downloadArr))
  return { rows, total: rows.length }
}

/**
 * The course or package under which a lesson is listed. A learner can buy a course again after the
 * package through which they saved it is over.
 */
export function holderOf<Holder extends Pick<MyCourse, 'courseId' | 'isValid'>>(
  item: DownloadItem,
  courses: Holder[] = [],
) {
  const holders = [item.courseId, item.selectCourseId].flatMap((id) =>
    courses.filter(({ courseId }) => courseId == id),
  )
  return holders.find((course) => !isExpired(course)) ?? holders[0]
}

/**
 * Everything saved on the phone, no matter by whom. The member's own courses come first, with each
 * package as one row. No rows for a guest, and a rejection if the school does not answer.
 */
export async function loadPage(): Promise<Answer & { rows?: CacheRow[] }> {
  const { downloadArr, uid } = useRootStore()
  if (!uid || downloadArr.length === 0) return { code: 200 }
  const own = await ownCourses(downloadArr, uid)
  const ownRows = own.flatMap((course): CacheRow | [] => {
    const records = downloadArr.filter((item) => holderOf(item, own) === course)
    return records.length > 0 ? { ...course, records, videoSize: sizeOf(records) } : []
  })
  const others = downloadArr.filter((item) => !holderOf(item, own))
  const otherRows = savedRowsOf(others).map(async (row) => ({
    ...row,
    isClosed: (await mayStudy(row.courseId)) === false,
  }))
  return { code: 200, rows: [...ownRows, ...(await Promise.all(otherRows))] }
}

/** The saved courses that the member owns. */
function ownCourses(saved: DownloadItem[], userId: Id) {
  const ids = [
    ...new Set(saved.flatMap((item) => [item.courseId, item.selectCourseId]).map(String)),
  ]
  const asked = { pageNum: 1, pageSize: ids.length, userId, courseIds: ids.join(',') }
  return rowsOf(getMyCourse(asked, silent))
}
