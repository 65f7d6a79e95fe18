import { computed, ref } from 'vue'
import { filled } from '@/request/filled'
import type { SchoolAnswer } from '@/store/types'

/** Rows that requests fill, and which of its four faces their place on the page shows. */
export function facedList<Row>() {
  const [rows, fill, empty] = filled<Row[] | undefined>(undefined)
  const running = ref(0)
  const wasAsked = ref(false)

  return {
    rows: computed(() => rows.value ?? []),
    face: computed(() => {
      if (rows.value) return rows.value.length > 0 ? 'rows' : 'empty'
      return wasAsked.value && running.value === 0 ? 'failed' : 'loading'
    }),
    /** What is there stays until the answer, and for good when that is a refusal. */
    async load<Answer extends SchoolAnswer>(
      call: Promise<Answer>,
      read: (answer: Answer) => Row[] | undefined,
    ) {
      wasAsked.value = true
      running.value++
      const answer = await fill(call, (given) => read(given) ?? [])
      running.value--
      return answer
    },
    clear() {
      empty()
      wasAsked.value = false
    },
  }
}
