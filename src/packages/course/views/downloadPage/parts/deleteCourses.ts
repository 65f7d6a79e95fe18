import { dropEmptyCourses, lastChapterKey } from '@/domain/download/courses'
import { deleteFile } from '@/domain/download/removal'
import { removeStorage } from '@/platform/storage'
import type { CacheRow } from './cacheRows'

/** Deletes the downloads of these rows one by one. Resolves with false if any of them is left. */
export async function deleteCourses(rows: CacheRow[], noNet: boolean) {
  let isAllGone = true
  for (const record of rows.flatMap(({ records }) => records)) {
    if (!noNet) removeStorage(lastChapterKey(record.selectCourseId))
    if (!(await deleteFile(record))) isAllGone = false
  }
  if (noNet) await dropEmptyCourses(rows.map(({ courseId }) => courseId))
  return isAllGone
}
