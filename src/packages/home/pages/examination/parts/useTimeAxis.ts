import { computed } from 'vue'
import { quiet } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import { getTimeAxis } from '@/domain/exam/timeAxis'
import type { TimeAxis } from '@/domain/exam/timeAxis'

/**
 * The next exam, as the school answers a question for it. What an earlier question brought is not
 * shown as the answer to another one; asked again, it stays until there is a newer one.
 */
export function useTimeAxis(query: () => Record<string, unknown>) {
  const exam = loadable<{ question?: string; axis?: TimeAxis }>({})
  const asked = () => JSON.stringify(query())

  return {
    timeAxis: computed(() => exam.content.value.axis),
    progress: computed(() =>
      exam.content.value.question === asked() ? 'filled' : exam.outcome.value,
    ),

    getTimeAxis() {
      const question = asked()
      exam.outcome.value = 'waiting'
      return exam.load(getTimeAxis(query(), quiet), ({ data }) => ({ question, axis: data?.[0] }))
    },
  }
}
