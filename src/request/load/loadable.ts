import { computed, reactive, ref, type Ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { failureOf, goodAnswer, type Answer, type Failure } from '../outcome/failure'
import { tellFailure } from '../outcome/tellFailure'
import { loadAgainForMember } from './loadAgain'
import { withoutGaps } from './withoutGaps'

type LoadState = 'loading' | 'failed' | 'empty' | 'filled'

/** Something that a page shows and a service delivers. `Loaded` draws it in each of its states. */
export interface Loadable<Content> {
  /** The content of the last good answer, or the initial value before one has come. */
  content: Content
  /** Once an answer has come, the state stays "empty" or "filled", even if a later load fails. */
  readonly state: LoadState
  /** Why the last load failed, even while older content still shows. */
  readonly failure: Failure | undefined
  readonly isLoading: boolean
  /**
   * True until a load has ended, well or badly. Unlike the state "loading", it does not come back
   * when the learner asks anew after a failure.
   */
  readonly isFirstLoad: boolean
  /**
   * Asks the service. With `clear` the old content disappears at once, as it should for another
   * major or tab. `tells` replaces the option of that name. Resolves with true when this load's
   * answer was used. An answer is dropped, without a `failure`, when a later load has overtaken it
   * or its page has closed.
   */
  load(how?: { clear?: boolean; tells?: boolean }): Promise<boolean>
  /** Returns to the initial state and ignores pending answers. */
  clear(): void
  /** Sets content that did not come by `load`, and ignores pending answers. */
  fill(content: Content): void
  /** Shows the content of an earlier run until the service answers. A refusal removes it. */
  standIn(content: Content): void
}

interface Options<Content> {
  /** The content until the first good answer, and for an answer without content. */
  initial: Content
  /**
   * Replaces the usual test for emptiness: no value, a list without rows, or a record without
   * fields.
   */
  isEmpty?: (content: NoInfer<Content>) => boolean
  /** Set it to false to show no message when a reload fails while older content shows. */
  tells?: boolean
  /**
   * What the content depends on, such as the major. When that changes, the next load clears the
   * content first.
   */
  about?: () => unknown[]
}

type Reader<Given, Content> = (answer: Given) => Content | null | undefined

/** Holds what `read` takes from the answer to `ask`, from either service. */
export function loadable<Given extends Answer, Content>(
  ask: () => Promise<Given>,
  options: Options<NoInfer<Content>> & { read: Reader<Given, Content> },
): Loadable<Content>
/** Without an initial value the content is undefined at first. */
export function loadable<Given extends Answer, Content>(
  ask: () => Promise<Given>,
  options: Omit<Options<Content | undefined>, 'initial'> & { read: Reader<Given, Content> },
): Loadable<Content | undefined>
/**
 * Without `read` it holds the answer's `data`. This overload has to be the last one, or `read`
 * loses its types.
 */
export function loadable<Content>(
  ask: () => Promise<Answer & { data?: Content | null }>,
  options: Options<NoInfer<Content>>,
): Loadable<Content>
export function loadable<Content>(
  ask: () => Promise<Answer & { data?: Content | null }>,
  options?: Omit<Options<Content | undefined>, 'initial'>,
): Loadable<Content | undefined>
export function loadable(
  ask: () => Promise<Answer>,
  {
    initial,
    read = (answer) => answer.data,
    isEmpty = isNothing,
    tells = true,
    about = () => [],
  }: Partial<Options<unknown>> & { read?: Reader<Answer & { data?: unknown }, unknown> } = {},
): Loadable<unknown> {
  const content: Ref<unknown> = ref(initial)
  const hasCome = ref(false)
  const isLoading = ref(false)
  const isFirstLoad = ref(true)
  const failure = ref<Failure>()
  const hasClosed = useHasClosed()
  let latest = 0
  let standsIn = false
  let loadedAbout: string | undefined

  function begin(next: unknown, isAnswer: boolean) {
    latest++
    standsIn = false
    content.value = next
    hasCome.value = isAnswer
    isFirstLoad.value = !isAnswer
    isLoading.value = false
    failure.value = undefined
  }
  const clear = () => begin(initial, false)
  const fill = (next: unknown) => begin(next, true)
  function standIn(next: unknown) {
    fill(next)
    standsIn = true
  }

  async function load(how: { clear?: boolean; tells?: boolean } = {}) {
    if (hasClosed()) return false
    const subject = about().join()
    if (how.clear || subject !== (loadedAbout ?? subject)) clear()
    loadedAbout = subject
    const number = ++latest
    const isWanted = () => number === latest && !hasClosed()
    isLoading.value = true
    failure.value = undefined
    try {
      const answer = await goodAnswer(ask())
      if (!isWanted()) return false
      const given = read(answer) ?? initial
      fill(Array.isArray(given) ? withoutGaps(given) : given)
      return true
    } catch (cause) {
      const why = failureOf(cause)
      if (isWanted()) fail(why, how.tells ?? tells)
      return false
    }
  }

  function fail(why: Failure, isTold: boolean) {
    if (standsIn && !why.isUnheard) clear()
    isLoading.value = false
    isFirstLoad.value = false
    failure.value = why
    if (hasCome.value && isTold) tellFailure(why)
  }

  loadAgainForMember(() => failure.value, load)

  const state = computed<LoadState>(() => {
    if (hasCome.value) return isEmpty(content.value) ? 'empty' : 'filled'
    return failure.value ? 'failed' : 'loading'
  })
  return reactive({ content, state, failure, isLoading, isFirstLoad, load, clear, fill, standIn })
}

/** Whether the content came from the service, rather than being the initial value. */
export const isAnswered = ({ state }: Pick<Loadable<unknown>, 'state'>) =>
  state === 'filled' || state === 'empty'

/** Return this from `ask` when there is nothing to ask for, such as a guest's records. */
export const nothingToAsk = () => Promise.resolve({ code: 200, data: undefined })

const isNothing = (content: unknown) =>
  content === undefined ||
  content === '' ||
  (typeof content === 'object' && Object.keys(content ?? {}).length === 0)
