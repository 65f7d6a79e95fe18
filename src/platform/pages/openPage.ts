import { reactive, type EffectScope } from 'vue'
import type { PageDefinition } from '@/pages'
import { logger } from '@/util/logger'
import type { Query } from './address'

const log = logger('platform/pages/openPage')

export interface SharePayload {
  title: string
  path: string
  imageUrl?: string
  /** The query that a share to the timeline carries in place of the path. */
  query?: string
}

/** What a page can be told while it is open. */
export interface PageEvents {
  show: () => void
  hide: () => void
  ready: () => void
  unload: () => void
  scroll: (position: { scrollTop: number }) => void
  barButton: () => void
  /** True keeps the page open. */
  backPress: (press: { from: 'backbutton' | 'navigateBack' }) => boolean | void
  share: () => Partial<SharePayload>
}

type Handlers = { [Name in keyof PageEvents]?: Set<PageEvents[Name]> }

/** One opened page. The same address opened twice gives two of them. */
export interface OpenPage {
  readonly key: number
  /** Its place in the browser's history, and the entry's name where the browser gives it one. */
  position: number
  entry?: string
  /** Who had this address made, where somebody was signed in: it may name them. */
  readonly owner?: string
  readonly definition: PageDefinition
  /** Path without the leading slash, as the store's lists name pages. */
  readonly route: string
  /** Path with its query, with the leading slash. */
  fullPath: string
  readonly query: Query
  /** What the page wants its title bar to look like; the frame draws it. */
  readonly bar: {
    title: string
    color: string
    textStyle: 'black' | 'white'
    button: string
    /** A theme in place of the school's, for the whole page. */
    theme?: string
  }
  readonly handlers: Handlers
  /** State that belongs to this opened page alone, by name; gone when it closes. */
  readonly modules: Map<string, { state: unknown; scope: EffectScope }>
  /** Ends when the page has been drawn for the first time, or could not be loaded. */
  readonly drawn: Promise<void>
  settle: () => void
  isDrawn: boolean
  scroller?: HTMLElement
}

let lastKey = 0

export function createOpenPage(
  definition: PageDefinition,
  address: Pick<OpenPage, 'fullPath' | 'query' | 'position' | 'entry' | 'owner'>,
): OpenPage {
  let settle = () => {}
  const drawn = new Promise<void>((resolve) => (settle = resolve))
  return {
    key: ++lastKey,
    definition,
    route: definition.path.slice(1),
    ...address,
    bar: reactive({
      title: definition.title,
      color: definition.barColor ?? '#fff',
      textStyle: definition.textStyle ?? 'black',
      button: definition.barButton ?? '',
    }),
    handlers: {},
    modules: new Map(),
    drawn,
    settle,
    isDrawn: false,
  }
}

/** Tells every listener and returns what they answered. One failing listener stops no other. */
export function tell<Name extends keyof PageEvents>(
  page: OpenPage,
  name: Name,
  ...details: Parameters<PageEvents[Name]>
): ReturnType<PageEvents[Name]>[] {
  const answers: ReturnType<PageEvents[Name]>[] = []
  for (const handler of [...(page.handlers[name] ?? [])]) {
    try {
      answers.push((handler as (...all: unknown[]) => never)(...details))
    } catch (error) {
      log.error(`${page.route} failed at "${name}"`, error)
    }
  }
  return answers
}
