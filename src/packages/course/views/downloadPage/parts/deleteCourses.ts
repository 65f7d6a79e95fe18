import { dropEmptyCourses, lastChapterKey } from '@/domain/download/courses'
import { deleteFile } from '@/domain/download/removal'
import { removeStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { recordsOf } from './cacheRows'

/** Deletes the downloads of these rows, one after the other. False when one of them stayed. */
export async function deleteCourses(ids: Id[], noNet: boolean) {
  let isAllGone = true
  for (const record of ids.flatMap((id) => recordsOf(id, noNet))) {
    if (!noNet) removeStorage(lastChapterKey(record.selectCourseId))
    if (!(await deleteFile(record))) isAllGone = false
  }
  if (noNet) await dropEmptyCourses(ids)
  return isAllGone
}
