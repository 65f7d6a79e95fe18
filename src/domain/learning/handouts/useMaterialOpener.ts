import type { Handout } from '@/domain/course/courseInfo'
import { memberDeed, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import type { Id } from '@/store/types'
import { useDocumentOpener } from './useDocumentOpener'

const materialDownnum = memberDeed('/api-pro/school/course/material/updateDownNum')

/** The school stores its files' addresses with a query that is not part of them. */
export const materialLink = (stored?: string | null) => stored?.split('?')[0] ?? ''

/** Opens files whose downloads are counted. True when one has opened and the school has counted it. */
export function useMaterialOpener() {
  const openDocument = useDocumentOpener()
  return async (materialId: Id, file: Handout) =>
    (await openDocument(file)) && isGood(await materialDownnum({ materialId }, silent))
}
