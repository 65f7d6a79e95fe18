import type { Handout } from '@/domain/course/courseInfo'
import { memberDeed, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import type { Id } from '@/store/types'
import { useDocumentOpener } from './useDocumentOpener'

const materialDownnum = memberDeed('/api-pro/school/course/material/updateDownNum')

/** The school stores the address of a file with a query that does not belong to it. */
export const materialLink = (stored?: string | null) => stored?.split('?')[0] ?? ''

/**
 * Opens files whose downloads are counted. Resolves with true when one has opened and the school
 * has counted it.
 */
export function useMaterialOpener() {
  const openDocument = useDocumentOpener()
  return async (materialId: Id, file: Handout) =>
    (await openDocument(file)) && isGood(await materialDownnum({ materialId }, silent))
}
