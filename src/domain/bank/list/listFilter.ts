import { computed, reactive, toRef } from 'vue'

export const everyYear = '全部'

export interface Requirement {
  /** The position of the chosen question type; 0 for all questions. */
  type: number
  year: string
}

export type ListFilter = ReturnType<typeof listFilter>

/** The year and the question type that a list is filtered by. */
export function listFilter() {
  const chosen = reactive<Requirement>({ type: 0, year: everyYear })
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
