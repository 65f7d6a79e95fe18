import { computed, nextTick, shallowRef } from 'vue'
import { createOpenPage, tell, type OpenPage } from './openPage'

/** The open pages, bottom first. The last one is on top. */
const stack = shallowRef<OpenPage[]>([])
/** Tab pages stay alive once opened, also while another tab shows. */
const tabs = shallowRef<OpenPage[]>([])

export const topPage = () => stack.value.at(-1)
export const getCurrentPages = (): readonly OpenPage[] => stack.value

/** Everything that has to stay drawn: the pages of the stack and the other tabs. */
export const drawnPages = computed(() => [...new Set([...tabs.value, ...stack.value])])

/** False once the page was closed: what comes for it then stores nothing and opens nothing. */
export const isOpen = (page: OpenPage) => drawnPages.value.includes(page)

export type WayOfOpening = 'push' | 'replace' | 'switchTab' | 'reLaunch'

export type Arrival = Pick<
  OpenPage,
  'definition' | 'fullPath' | 'query' | 'position' | 'entry' | 'owner'
>

/** Opens the page that an address names, and closes what the way of opening takes away. */
export async function open(opening: WayOfOpening, arrival: Arrival) {
  const asTab = arrival.definition.tab
  const below =
    asTab || opening === 'switchTab' || opening === 'reLaunch'
      ? []
      : stack.value.slice(0, opening === 'push' ? undefined : -1)
  const living = asTab && tabs.value.find((page) => page.definition === arrival.definition)
  // A tab that is asked for with a query of its own starts afresh.
  const asksAnew =
    opening === 'reLaunch' ||
    (Object.keys(arrival.query).length > 0 && living && living.fullPath !== arrival.fullPath)

  const page = living && !asksAnew ? living : createOpenPage(arrival.definition, arrival)
  Object.assign(page, { position: arrival.position, entry: arrival.entry })
  const otherTabs = opening === 'reLaunch' ? [] : tabs.value.filter((tab) => tab !== living)
  await change([...below, page], asTab ? [...otherTabs, page] : otherTabs)
}

/** Closes what lies above a page of the stack. */
export const returnTo = (page: OpenPage) =>
  change(stack.value.slice(0, stack.value.indexOf(page) + 1))

/** Takes one page out from under the others. */
export const removeCovered = (page: OpenPage) =>
  change(stack.value.filter((other) => other !== page))

/** Puts a new page with the same address in the place of an open one, of which nothing stays. */
export function replaceByNew(page: OpenPage) {
  const { definition, fullPath, query, position, entry, owner } = page
  const created = createOpenPage(definition, { fullPath, query, position, entry, owner })
  return change(stack.value.map((other) => (other === page ? created : other)))
}

async function change(pages: OpenPage[], livingTabs = tabs.value) {
  const before = drawnPages.value
  const oldTop = topPage()
  stack.value = pages
  tabs.value = livingTabs

  const closed = before.filter((page) => !drawnPages.value.includes(page))
  const newTop = topPage()
  if (oldTop && oldTop !== newTop && !closed.includes(oldTop)) hide(oldTop)
  for (const page of closed.toReversed()) close(page)
  await nextTick()
  if (newTop) show(newTop)
}

function close(page: OpenPage) {
  tell(page, 'unload')
  for (const { scope } of page.modules.values()) scope.stop()
  // Who opened it waits for its drawing, which may never have come.
  page.settle()
}

/** Ends what a page has begun and leaves it open, so that it can be drawn anew. */
export function reset(page: OpenPage) {
  close(page)
  page.modules.clear()
  page.isDrawn = false
  shown.delete(page)
}

let inForeground = true
const shown = new WeakSet<OpenPage>()

/** Neither another page nor another app covers it. What it asks for by itself can wait until then. */
export const isInSight = (page: OpenPage) => inForeground && page === topPage()

export function show(page: OpenPage) {
  if (shown.has(page) || page !== topPage() || !page.isDrawn || !inForeground) return
  shown.add(page)
  tell(page, 'show')
}

function hide(page: OpenPage) {
  if (shown.delete(page)) tell(page, 'hide')
}

/** The whole app goes to the background or returns: its top page is told. */
export function setForeground(visible: boolean) {
  inForeground = visible
  const top = topPage()
  if (!top) return
  if (visible) show(top)
  else hide(top)
}
