import { reactive, type EffectScope } from 'vue'
import type { PageDefinition } from '@/pages'
import { logger } from '@/util/logger'
import type { Query } from './address'

const log = logger('platform/pages/openPage')

export interface SharePayload {
  title: string
  path: string
  imageUrl?: string
  /** The query for a share to the timeline, which takes no path. */
  query?: string
}

/** The events of an open page. */
export interface PageEvents {
  arrive: () => void
  show: () => void
  hide: () => void
  ready: () => void
  unload: () => void
  scroll: (position: { scrollTop: number }) => void
  barButton: () => void
  /** Return true to keep the page open. */
  backPress: (press: { from: 'backbutton' | 'navigateBack' }) => boolean | void
  share: () => Partial<SharePayload>
}

type Handlers = { [Name in keyof PageEvents]?: Set<PageEvents[Name]> }

/** The address of a page in the browser's history. */
export interface Arrival {
  readonly definition: PageDefinition
  /** Path with its query, with the leading slash. */
  fullPath: string
  readonly query: Query
  /** Its place in the browser's history, and the entry's key where the browser has one. */
  position: number
  entry?: string
  /**
   * The member who was signed in when this address was made: it may contain their data. Anybody can
   * open it, so what it allows, such as `canplay`, counts only for them (`claimsOf`).
   */
  readonly owner?: string
}

/** One open page. Opening the same address twice gives two of them. */
export interface OpenPage extends Arrival {
  readonly key: number
  /** Path without the leading slash, which is how the store's lists name pages. */
  readonly route: string
  /** How the page wants its title bar to look. The frame draws it. */
  readonly bar: {
    title: string
    color: string
    textStyle: 'black' | 'white'
    button: string
    /** Replaces the school's theme on the whole page. */
    theme?: string
  }
  readonly handlers: Handlers
  /** The state of this open page, by module name. It is gone when the page closes. */
  readonly modules: Map<string, { state: unknown; scope: EffectScope }>
  /** Resolves when the page has been drawn for the first time, or could not be loaded. */
  readonly drawn: Promise<void>
  settle: () => void
  isDrawn: boolean
  scroller?: HTMLElement
}

let lastKey = 0

/** Takes only the address from a page that is already open, and nothing of its state. */
export function createOpenPage(address: Arrival): OpenPage {
  const { definition, fullPath, query, position, entry, owner } = address
  let settle = () => {}
  const drawn = new Promise<void>((resolve) => (settle = resolve))
  return {
    key: ++lastKey,
    route: definition.path.slice(1),
    definition,
    fullPath,
    query,
    position,
    entry,
    owner,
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

/** Whether the app has started with this page. */
export const isFirstPage = ({ key }: OpenPage) => key === 1

/** Calls every listener and returns their answers. One that throws does not stop the others. */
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
