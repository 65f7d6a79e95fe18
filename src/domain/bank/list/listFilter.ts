import { computed, reactive, toRef } from 'vue'

export const everyYear = '全部'

export interface Requirement {
  /** Place of the chosen question type; 0 is all questions. */
  type: number
  year: string
}

export type ListFilter = ReturnType<typeof listFilter>

/** The year and the question type that a list is narrowed to. */
export function listFilter() {
  const chosen = reactive<Requirement>({ type: 0, year: everyYear })
  return reactive({
    type: toRef(chosen, 'type'),
    year: toRef(chosen, 'year'),
    /** As the lists are asked for: what narrows nothing is left out. */
    asked: computed(() => ({
      year: chosen.year === everyYear ? undefined : chosen.year,
      isOriginal: chosen.type || undefined,
    })),
    /** As an attempt is started with. */
    filterType: computed(() => (chosen.type ? 1 : '')),
    take: (requirement: Requirement) => void Object.assign(chosen, requirement),
  })
}
