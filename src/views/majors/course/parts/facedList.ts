import { computed } from 'vue'
import { loadable } from '@/request/heldAnswer'
import type { SchoolAnswer } from '@/request/types'

/** Rows that requests bring, and which of its four faces their place on the page shows. */
export function facedList<Row>() {
  const { content, outcome, load, clear } = loadable<Row[] | undefined>(undefined)

  return {
    rows: computed(() => content.value ?? []),
    face: computed(() => {
      if (content.value) return content.value.length > 0 ? 'rows' : 'empty'
      return outcome.value === 'refused' ? 'failed' : 'loading'
    }),
    /** What is there stays until the answer, and for good when that is a refusal. */
    load<Answer extends SchoolAnswer>(
      call: Promise<Answer>,
      read: (answer: Answer) => Row[] | undefined,
    ) {
      outcome.value = 'waiting'
      return load(call, (answer) => read(answer) ?? [])
    },
    clear,
  }
}
