import { computed, reactive, toRef, watch } from 'vue'
import type { OwnSubject } from './ownSubject'

export const everyYear = '全部'

export interface Requirement {
  /** The position of the chosen question type; 0 for all questions. */
  type: number
  year: string
}

export type ListFilter = ReturnType<typeof listFilter>

/** The year and the question type that a list is filtered by. */
export function listFilter(subject: Pick<OwnSubject, 'id'>) {
  const chosen = reactive<Requirement>({ type: 0, year: everyYear })
  // Another subject may have no questions of this year.
  watch(
    () => subject.id,
    () => (chosen.year = everyYear),
    { flush: 'sync' },
  )
  return reactive({
    type: toRef(chosen, 'type'),
    year: toRef(chosen, 'year'),
    /** The filter in the form that requests for lists use. Leaves out whatever is not filtered. */
    asked: computed(() => ({
      year: chosen.year === everyYear ? undefined : chosen.year,
      isOriginal: chosen.type || undefined,
    })),
    /** The filter in the form that starts an attempt. */
    filterType: computed(() => (chosen.type ? 1 : '')),
    take: (requirement: Requirement) => void Object.assign(chosen, requirement),
  })
}
