import { computed } from 'vue'
import { filled } from '@/request/filled'
import { getTimeAxis, type TimeAxis } from './examApi'

/**
 * The next exam, as the school answers a question for it. What an earlier question brought is not
 * shown as the answer to another one; asked again, it stays until there is a newer one.
 */
export function useTimeAxis(query: () => Record<string, unknown>) {
  const [answer, fill, , outcome] = filled<{ question?: string; axis?: TimeAxis }>({})
  const asked = () => JSON.stringify(query())

  return {
    timeAxis: computed(() => answer.value.axis),
    progress: computed(() => (answer.value.question === asked() ? 'filled' : outcome.value)),

    getTimeAxis() {
      const question = asked()
      outcome.value = 'waiting'
      return fill(getTimeAxis(query(), { noLoading: true }), ({ data }) => ({
        question,
        axis: data?.[0],
      }))
    },
  }
}
