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

/** Outlines that the learner has in sight. */
interface Waiting {
  /** Asks once more for what they stand for. Missing where they wait for something else first. */
  readonly again?: () => unknown
}

export const waitingKey: InjectionKey<Set<Waiting>> = Symbol('waiting')

const slowAfter = 5000
/** Outlines that follow others within this time, as data follow a page's code, wait on with them. */
const handOver = 200

/** For a page or a sheet: whether outlines have stood in it for long, and the way to ask again. */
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
     * False when that cannot help: nothing can be asked, or it was tried in vain. Who `insists` asks
     * once more all the same.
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

/** Tells the page or sheet of a wait that shows no outlines. */
export function useWaiting(isWaiting: () => boolean, again: () => unknown) {
  const waiting = inject(waitingKey, undefined)
  const wait = { again }
  watchEffect(() => void (isWaiting() ? waiting?.add(wait) : waiting?.delete(wait)))
  onScopeDispose(() => waiting?.delete(wait))
}
