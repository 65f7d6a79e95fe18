import { computed, reactive, ref, toRaw, type Ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { failureOf, type Failure } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { loadAgainForMember } from './loadAgain'
import type { Loadable } from './loadable'
import { newRows } from './newRows'
import { withoutGaps } from './withoutGaps'

/** How many pages a refresh asks for at once. More would hold up what the learner does next. */
const atOnce = 6

/** The page that a list asks for: its number, starting at 1, and its number of rows. */
export interface ListPage {
  num: number
  size: number
}

/** Rows together with their total number. The list ends when it has that many. */
interface CountedRows<Row> {
  rows: Row[]
  total: number
}

/** An empty list is a valid answer. A rejection says why there is none (see `rowsOf`). */
type LoadRows<Row> = (page: ListPage) => Promise<Row[] | CountedRows<Row> | undefined | null>

interface PagedListOptions {
  /** Rows per page. A page with fewer rows, or without a new one, is the last one. */
  size?: number
  /** Set it to false for a list that waits for its first `restart`. */
  immediate?: boolean
  /**
   * What the page shows besides the list, such as figures above it. What has failed there is retried
   * with the first page. With a later one, the rows would move while the learner reads them.
   */
  besides?: Loadable<unknown>[]
}

export interface PagedList<Row> {
  rows: Row[]
  readonly size: number
  /** The total number of rows, according to the last answer. */
  readonly total: number | undefined
  /** `more` means that the next page has not been requested yet. */
  readonly phase: 'waiting' | 'loading' | 'more' | 'ended' | 'failed'
  /** All rows have loaded, and there are none. This stays true while the list loads again. */
  readonly isEmpty: boolean
  /** Why the phase is `failed`. */
  readonly failure: Failure | undefined
  /** Loads the first page, if that has not happened yet. The list on the screen calls it. */
  start(): Promise<void>
  /** Loads the next page, or retries the one that failed. */
  next(): Promise<void>
  /**
   * Starts again with page 1. The old rows stay until the new ones arrive; with `clear` they
   * disappear at once, as they should for another tab or filter.
   */
  restart(how?: { clear?: boolean }): Promise<void>
  /** Reloads all pages that were loaded so far, so that a page keeps its scroll position. */
  refresh(): Promise<void>
  /** Returns to the initial state and ignores pending answers. */
  clear(): void
}

/** Asking again for what only members get would open the login page at every return of a guest. */
const isWorthRetrying = ({ failure }: Loadable<unknown>) =>
  failure !== undefined && failure.kind !== 'signedOut'

export function usePagedList<Row>(
  load: LoadRows<Row>,
  { size = 10, immediate = true, besides = [] }: PagedListOptions = {},
): PagedList<Row> {
  const rows = ref([]) as Ref<Row[]>
  const phase = ref<PagedList<Row>['phase']>('waiting')
  const failure = ref<Failure>()
  const total = ref<number>()
  /** The last answer ended the list. */
  const hasEnded = ref(false)
  const isEmpty = computed(() => hasEnded.value && rows.value.length === 0)
  const hasClosed = useHasClosed()
  let wanted = 1
  /** The number of pages that the next request has to load, also when it is retried. */
  let pages = 1
  /** The texts of all rows, which take too long to write anew for each page of a long list. */
  let known = new Set<string>()
  let latestCall = 0

  async function ask() {
    const call = ++latestCall
    const isDropped = () => call !== latestCall || hasClosed()
    phase.value = 'loading'
    // A page that appears starts its list and restarts it in the same moment, and reloads what is
    // beside it. Waiting here makes that one request for each.
    await Promise.resolve()
    if (isDropped()) return
    if (wanted === 1) for (const part of besides.filter(isWorthRetrying)) void part.load()

    let all = wanted === 1 ? [] : toRaw(rows.value)
    const seen = wanted === 1 ? new Set<string>() : known
    const answers: ReturnType<typeof answerTo>[] = []
    let isFull = true
    let place = 0
    for (; isFull && place < pages; place++) {
      while (answers.length < Math.min(pages, place + atOnce))
        answers.push(answerTo({ num: wanted + answers.length, size }))
      const page = await answers[place]!
      if (isDropped()) return
      if ('reason' in page) return fail(page)
      const added = newRows(seen, withoutGaps(page.rows))
      all = [...all, ...added]
      total.value = page.total
      isFull =
        added.length > 0 &&
        (page.total === undefined ? page.rows.length >= size : all.length < page.total)
    }
    rows.value = all
    hasEnded.value = !isFull
    known = seen
    wanted += place
    pages = 1
    phase.value = isFull ? 'more' : 'ended'
  }

  async function answerTo(page: ListPage): Promise<{ rows: Row[]; total?: number } | Failure> {
    try {
      const given = await load(page)
      return Array.isArray(given) ? { rows: given } : (given ?? failureOf(undefined))
    } catch (cause) {
      return failureOf(cause)
    }
  }

  /**
   * If a next page fails, the end of the list says so. If a refresh fails, stale rows would hide
   * it.
   */
  function fail(cause: Failure) {
    phase.value = 'failed'
    hasEnded.value = false
    failure.value = cause
    if (wanted === 1 && rows.value.length > 0) tellFailure(cause)
  }

  function clear() {
    latestCall++
    rows.value = []
    hasEnded.value = false
    phase.value = 'waiting'
    wanted = 1
    pages = 1
  }

  function restart(how: { clear?: boolean } = {}) {
    if (how.clear) clear()
    wanted = 1
    pages = 1
    return ask()
  }

  loadAgainForMember(() => (phase.value === 'failed' ? failure.value : undefined), ask)

  const list = {
    rows,
    phase,
    isEmpty,
    failure,
    size,
    total,
    start: async () => {
      if (phase.value === 'waiting' && immediate) await ask()
    },
    next: async () => {
      if (phase.value === 'more' || phase.value === 'failed') await ask()
    },
    restart,
    refresh: () => {
      pages = Math.max(pages, wanted - 1)
      wanted = 1
      return ask()
    },
    clear,
  } satisfies Record<keyof PagedList<Row>, unknown>
  return reactive(list)
}
