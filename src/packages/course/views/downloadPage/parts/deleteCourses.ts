import { dropEmptyCourses, lastChapterKey } from '@/domain/download/courses'
import { removeDownloads } from '@/domain/download/queue'
import { deleteFile } from '@/domain/download/removal'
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
  const isTheirs = (item: DownloadItem) => rows.includes(holderOf(item, listed)!)
  const queued = store.downloadingArr.filter(isTheirs)
  // The list may be older than the last lesson, and the next one may be saved at this moment. Either
  // would bring its course back.
  const saved = [
    ...store.downloadArr.filter(isTheirs),
    ...queued.filter(({ downloadStatus }) => downloadStatus === 1),
  ]
  removeDownloads(queued)
  let isAllGone = true
  for (const record of saved) {
    if (!noNet) removeStorage(lastChapterKey(record.selectCourseId))
    if (!(await deleteFile(record))) isAllGone = false
  }
  if (noNet) await dropEmptyCourses(rows.map(({ courseId }) => courseId))
  return isAllGone
}
