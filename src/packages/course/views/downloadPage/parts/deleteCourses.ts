import { dropEmptyCourses, lastChapterKey } from '@/domain/download/courses'
import { removeDownloads } from '@/domain/download/queue'
import { deleteFile } from '@/domain/download/removal'
import { videoKey } from '@/domain/download/savedVideos'
import { removeStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import { holderOf, type CacheRow } from './cacheRows'

/**
 * Deletes the downloads of some of the listed rows one by one. Resolves with false if any of them is
 * left.
 */
export async function deleteCourses(rows: CacheRow[], listed: CacheRow[], noNet: boolean) {
  const store = useRootStore()
  const rowOf = new Map(listed.flatMap((row) => row.records.map((item) => [videoKey(item), row])))
  // The list may be older than the last lesson.
  const isTheirs = (item: DownloadItem) =>
    rows.includes(rowOf.get(videoKey(item)) ?? holderOf(item, listed)!)
  // Otherwise the next lesson that is saved would bring its course back.
  removeDownloads(store.downloadingArr.filter(isTheirs))
  let isAllGone = true
  for (const record of store.downloadArr.filter(isTheirs)) {
    if (!noNet) removeStorage(lastChapterKey(record.selectCourseId))
    if (!(await deleteFile(record))) isAllGone = false
  }
  if (noNet) await dropEmptyCourses(rows.map(({ courseId }) => courseId))
  return isAllGone
}
