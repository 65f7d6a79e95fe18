import {
  computed,
  inject,
  onScopeDispose,
  provide,
  ref,
  shallowReactive,
  watch,
  watchEffect,
  type InjectionKey,
} from 'vue'

/** Outlines that the learner can see. */
interface Waiting {
  /** Repeats the request behind them. Missing while they wait for something else first. */
  readonly again?: () => unknown
}

export const waitingKey: InjectionKey<Set<Waiting>> = Symbol('waiting')

const slowAfter = 5000
/**
 * Outlines that follow others within this time count as one wait, as when a page's data follow its
 * code.
 */
const handOver = 200

/** Tells a page or sheet whether its outlines have stood for a long time, and lets it retry. */
export function provideSlowOutlines() {
  const waiting = shallowReactive(new Set<Waiting>())
  provide(waitingKey, waiting)

  const isOverdue = ref(false)
  let wasAskedAgain = false
  let patience: ReturnType<typeof setTimeout> | undefined
  let ending: typeof patience

  function end() {
    clearTimeout(patience)
    patience = undefined
    isOverdue.value = wasAskedAgain = false
  }
  const wait = () => (patience ??= setTimeout(() => (isOverdue.value = true), slowAfter))

  watch(
    () => waiting.size > 0,
    (waits) => {
      clearTimeout(ending)
      if (waits) wait()
      else ending = setTimeout(end, handOver)
    },
  )
  onScopeDispose(end)

  return {
    isSlow: computed(() => isOverdue.value && waiting.size > 0),
    /**
     * Returns false if a retry cannot help, because there is nothing to repeat or it has failed
     * before. With `insists` it tries again anyway.
     */
    askAgain(insists: boolean) {
      const asks = new Set([...waiting].flatMap(({ again }) => again ?? []))
      if ((wasAskedAgain && !insists) || asks.size === 0) return false
      end()
      wait()
      wasAskedAgain = true
      for (const ask of asks) ask()
      return true
    },
  }
}

/** Reports a wait without outlines to the page or sheet. */
export function useWaiting(isWaiting: () => boolean, again: () => unknown) {
  const waiting = inject(waitingKey, undefined)
  const wait = { again }
  watchEffect(() => void (isWaiting() ? waiting?.add(wait) : waiting?.delete(wait)))
  onScopeDispose(() => waiting?.delete(wait))
}
