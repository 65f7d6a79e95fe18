import { computed, reactive, ref, type Ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { logger } from '@/util/logger'
import { failureOf, goodAnswer, type Answer, type Failure } from '../outcome/failure'
import { tellFailure } from '../outcome/tellFailure'
import { withoutGaps } from './withoutGaps'

const log = logger('request/load/loadable')

type LoadState = 'loading' | 'failed' | 'empty' | 'filled'

/** One thing that a page shows and a service brings. `Loaded` draws it in each of its states. */
export interface Loadable<Content> {
  /** What the last good answer brought; before that, the initial value. */
  content: Content
  /** Once an answer has come, later loads keep "empty" or "filled", whatever comes of them. */
  readonly state: LoadState
  /** Why the last load failed, also where older content still shows. */
  readonly failure: Failure | undefined
  readonly isLoading: boolean
  /**
   * Asks the service. With `clear` what shows goes at once, as it should for another major or tab.
   * True when this load's answer was taken. One that a later load has overtaken is dropped, and so is
   * one that comes after its page was closed: neither leaves a `failure`.
   */
  load(how?: { clear?: boolean }): Promise<boolean>
  /** Back to the beginning; answers on their way are dropped. */
  clear(): void
  /** Takes content that did not come by `load`; answers on their way are dropped. */
  fill(content: Content): void
  /** Shows what an earlier run was told until the service answers. A refusal takes it away. */
  standIn(content: Content): void
}

interface Options<Content> {
  /** Stands until the first good answer, and for one without content. */
  initial: Content
  /** In place of the usual test: nothing, a list without rows, or a record without fields. */
  isEmpty?: (content: NoInfer<Content>) => boolean
  /** False keeps quiet about a failed load of something that already shows. */
  tells?: boolean
  /** What the content goes by, such as the major. A load that is about another one begins clear. */
  about?: () => unknown[]
}

type Reader<Given, Content> = (answer: Given) => Content | null | undefined

/** Holds what `read` makes of the answer that `ask` brings from either service. */
export function loadable<Given extends Answer, Content>(
  ask: () => Promise<Given>,
  options: Options<NoInfer<Content>> & { read: Reader<Given, Content> },
): Loadable<Content>
/** Without an initial value the content is undefined until it has come. */
export function loadable<Given extends Answer, Content>(
  ask: () => Promise<Given>,
  options: Omit<Options<Content | undefined>, 'initial'> & { read: Reader<Given, Content> },
): Loadable<Content | undefined>
/** Without `read` it holds the answer's `data`. These stand last, or `read` would lose its types. */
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
    isLoading.value = false
    failure.value = undefined
  }
  const clear = () => begin(initial, false)
  const fill = (next: unknown) => begin(next, true)
  function standIn(next: unknown) {
    fill(next)
    standsIn = true
  }

  async function load(how: { clear?: boolean } = {}) {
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
      if (cause instanceof Error) log.error('An answer could not be read', cause)
      if (isWanted()) fail(cause)
      return false
    }
  }

  function fail(cause: unknown) {
    if (standsIn && !failureOf(cause).isUnheard) clear()
    isLoading.value = false
    failure.value = failureOf(cause)
    if (hasCome.value && tells) tellFailure(cause)
  }

  const state = computed<LoadState>(() => {
    if (hasCome.value) return isEmpty(content.value) ? 'empty' : 'filled'
    return failure.value ? 'failed' : 'loading'
  })
  return reactive({ content, state, failure, isLoading, load, clear, fill, standIn })
}

/** Whether the content is the service's word, and not the initial value that stands in for it. */
export const isAnswered = ({ state }: Pick<Loadable<unknown>, 'state'>) =>
  state === 'filled' || state === 'empty'

/** What `ask` gives where there is nothing to ask for, such as a guest's records. */
export const nothingToAsk = () => Promise.resolve({ code: 200, data: undefined })

const isNothing = (content: unknown) =>
  content === undefined ||
  content === '' ||
  (typeof content === 'object' && Object.keys(content ?? {}).length === 0)
