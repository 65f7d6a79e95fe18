import { reactive, ref, type Ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { failureOf, type Failure } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { logger } from '@/util/logger'
import { withoutGaps } from './withoutGaps'

const log = logger('request/load/usePagedList')

/** The page that a list asks for: its number, from 1, and how many rows it wants. */
export interface ListPage {
  num: number
  size: number
}

/** Rows of a service that tells how many there are in all: the list ends with that many. */
interface CountedRows<Row> {
  rows: Row[]
  total: number
}

/** An empty list is an answer; a rejection says why there was none (see `rowsOf`). */
type LoadRows<Row> = (page: ListPage) => Promise<Row[] | CountedRows<Row> | undefined | null>

interface PagedListOptions {
  /** Rows of one page. A shorter page is the last one. */
  size?: number
  /** False for a list that asks for nothing before its first `restart`. */
  immediate?: boolean
}

export interface PagedList<Row> {
  rows: Row[]
  readonly size: number
  /** How many rows there are in all, as the last answer that was taken said. */
  readonly total: number | undefined
  /** `more`: the page after the rows has not been asked for yet. */
  readonly phase: 'waiting' | 'loading' | 'more' | 'ended' | 'failed'
  /** Why the phase is `failed`. */
  readonly failure: Failure | undefined
  /** Asks for the first page unless that has happened. The list on the screen calls it. */
  start(): Promise<void>
  /** Asks for the page that follows, or once more for the one that failed. */
  next(): Promise<void>
  /**
   * Begins again with page 1. The rows stay until the new ones are there; with `clear` they go at
   * once, as they should when another tab or filter asks for other rows.
   */
  restart(how?: { clear?: boolean }): Promise<void>
  /** Brings all rows up to date, so that a page that is returned to keeps its place. */
  refresh(): Promise<void>
}

export function usePagedList<Row>(
  load: LoadRows<Row>,
  { size = 10, immediate = true }: PagedListOptions = {},
): PagedList<Row> {
  const rows = ref([]) as Ref<Row[]>
  const phase = ref<PagedList<Row>['phase']>('waiting')
  const failure = ref<Failure>()
  const total = ref<number>()
  const hasClosed = useHasClosed()
  let wanted = 1
  /** Rows to bring in one go, also on another try: those that are being brought up to date. */
  let atLeast = 0
  let latestCall = 0

  /** Asks for the wanted page, and for those after it until there are enough rows. */
  async function ask() {
    const call = ++latestCall
    const isDropped = () => call !== latestCall || hasClosed()
    phase.value = 'loading'
    // A page that appears starts its list and tells it to restart in the same moment: one request.
    await Promise.resolve()

    const fresh: Row[] = []
    let num = wanted
    let isFull = true
    while (isFull && (num === wanted || fresh.length < atLeast)) {
      if (isDropped()) return
      const page = await answerTo({ num, size })
      if (isDropped()) return
      if ('reason' in page) return fail(page)
      fresh.push(...page.rows)
      total.value = page.total
      const count = fresh.length + (wanted === 1 ? 0 : rows.value.length)
      isFull =
        page.total === undefined
          ? page.rows.length >= size
          : page.rows.length > 0 && count < page.total
      num++
    }
    const added = withoutGaps(fresh)
    rows.value = wanted === 1 ? added : [...rows.value, ...added]
    wanted = num
    atLeast = 0
    phase.value = isFull ? 'more' : 'ended'
  }

  async function answerTo(page: ListPage): Promise<{ rows: Row[]; total?: number } | Failure> {
    try {
      const given = await load(page)
      return Array.isArray(given) ? { rows: given } : (given ?? failureOf(undefined))
    } catch (cause) {
      if (cause instanceof Error) log.warn('A page of a list could not be read', cause)
      return failureOf(cause)
    }
  }

  /** The end of the list shows a missing next page; stale rows would hide a failed renewal. */
  function fail(cause: Failure) {
    phase.value = 'failed'
    failure.value = cause
    if (wanted === 1 && rows.value.length > 0) tellFailure(cause)
  }

  function restart({ clear = false } = {}) {
    if (clear) rows.value = []
    wanted = 1
    atLeast = 0
    return ask()
  }

  const list = {
    rows,
    phase,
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
      wanted = 1
      atLeast = rows.value.length
      return ask()
    },
  } satisfies Record<keyof PagedList<Row>, unknown>
  return reactive(list)
}
