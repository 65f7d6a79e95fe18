import { dropEmptyCourses, lastChapterKey } from '@/domain/download/courses'
import { removeDownloads } from '@/domain/download/queue'
import { deleteFile } from '@/domain/download/removal'
import { removeStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import type { CacheRow } from './cacheRows'

/** Deletes the downloads of these rows one by one. Resolves with false if any of them is left. */
export async function deleteCourses(rows: CacheRow[], noNet: boolean) {
  const isTheirs = (item: DownloadItem) =>
    rows.some(({ courseId: id }) => id == item.courseId || id == item.selectCourseId)
  // Otherwise the next lesson that is saved would bring its course back.
  removeDownloads(useRootStore().downloadingArr.filter(isTheirs))
  let isAllGone = true
  for (const record of rows.flatMap(({ records }) => records)) {
    if (!noNet) removeStorage(lastChapterKey(record.selectCourseId))
    if (!(await deleteFile(record))) isAllGone = false
  }
  if (noNet) await dropEmptyCourses(rows.map(({ courseId }) => courseId))
  return isAllGone
}
