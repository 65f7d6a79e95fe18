import { reactive, ref, type Ref } from 'vue'

/** The page that a list asks for: its number, from 1, and how many rows it wants. */
export interface ListPage {
  num: number
  size: number
}

/** Undefined (or a rejection) says that the page could not be had. */
export type LoadRows<Row> = (page: ListPage) => Promise<Row[] | undefined | null>

export interface PagedListOptions {
  /** Rows of one page. A shorter page is the last one. */
  size?: number
  /** False for a list that asks for nothing before its first `restart`. */
  immediate?: boolean
}

export interface PagedList<Row> {
  rows: Row[]
  readonly size: number
  /** `more`: the page after the rows has not been asked for yet. */
  readonly phase: 'waiting' | 'loading' | 'more' | 'ended' | 'failed'
  /** Asks for the first page unless that has happened. The list on the screen calls it. */
  start(): Promise<void>
  /** Asks for the page that follows, or once more for the one that failed. */
  next(): Promise<void>
  /**
   * Begins again with page 1. The rows stay until the new ones are there; with `clear` they go at
   * once, as they should when another tab or filter asks for other rows.
   */
  restart(how?: { clear?: boolean }): Promise<void>
}

export function usePagedList<Row>(
  load: LoadRows<Row>,
  { size = 10, immediate = true }: PagedListOptions = {},
): PagedList<Row> {
  const rows = ref([]) as Ref<Row[]>
  const phase = ref<PagedList<Row>['phase']>('waiting')
  let wanted = 1
  let latestCall = 0

  async function ask() {
    const call = ++latestCall
    const isOutdated = () => call !== latestCall
    phase.value = 'loading'
    // A page that appears starts its list and tells it to restart in the same moment: one request.
    await Promise.resolve()
    if (isOutdated()) return

    const page = await rowsOf({ num: wanted, size })
    if (isOutdated()) return
    if (!page) {
      phase.value = 'failed'
      return
    }
    rows.value = wanted === 1 ? page : [...rows.value, ...page]
    wanted++
    phase.value = page.length < size ? 'ended' : 'more'
  }

  async function rowsOf(page: ListPage) {
    try {
      return await load(page)
    } catch (error) {
      console.info('A page of a list could not be loaded', error)
    }
  }

  const list = {
    rows,
    phase,
    size,
    start: async () => {
      if (phase.value === 'waiting' && immediate) await ask()
    },
    next: async () => {
      if (phase.value === 'more' || phase.value === 'failed') await ask()
    },
    restart: ({ clear = false }: { clear?: boolean } = {}) => {
      if (clear) rows.value = []
      wanted = 1
      return ask()
    },
  } satisfies Record<keyof PagedList<Row>, unknown>
  return reactive(list) as unknown as PagedList<Row>
}
