import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/**
 * Whether the major no longer has a subject, which may have got another id. False while its
 * subjects have not loaded.
 */
export function lacksSubject(id?: Id | null) {
  const { children: subjects = [] } = useRootStore().curMajor
  return !!id && subjects.length > 0 && !subjects.some(({ value }) => value == id)
}
