import { computed, nextTick, shallowRef } from 'vue'
import { createOpenPage, tell, type Arrival, type OpenPage } from './openPage'

/** The open pages from bottom to top. */
const stack = shallowRef<OpenPage[]>([])
/** Open tab pages stay alive while another tab shows. */
const tabs = shallowRef<OpenPage[]>([])

export const topPage = () => stack.value.at(-1)
export const getCurrentPages = (): readonly OpenPage[] => stack.value

/** Everything that has to stay drawn: the pages of the stack and the other tabs. */
export const drawnPages = computed(() => [...new Set([...tabs.value, ...stack.value])])

/** False once the page was closed. Late answers must then store nothing and open nothing. */
export const isOpen = (page: OpenPage) => drawnPages.value.includes(page)

export type WayOfOpening = 'push' | 'replace' | 'switchTab' | 'reLaunch'

/** Opens the page at an address, and closes the pages that this way of opening replaces. */
export async function open(opening: WayOfOpening, arrival: Arrival) {
  const asTab = arrival.definition.tab
  const below =
    asTab || opening === 'switchTab' || opening === 'reLaunch'
      ? []
      : stack.value.slice(0, opening === 'push' ? undefined : -1)
  const living = asTab && tabs.value.find((page) => page.definition === arrival.definition)
  // A tab that is opened with a query of its own starts afresh.
  const asksAnew =
    opening === 'reLaunch' ||
    (Object.keys(arrival.query).length > 0 && living && living.fullPath !== arrival.fullPath)

  const page = living && !asksAnew ? living : createOpenPage(arrival)
  Object.assign(page, { position: arrival.position, entry: arrival.entry })
  const openTabs = opening === 'reLaunch' ? [] : tabs.value
  // An open tab keeps its place in the row, because the browser scrolls a frame that moves in the
  // document back to its top.
  const isNewTab = asTab && page !== living
  await change(
    [...below, page],
    isNewTab ? [...openTabs.filter((tab) => tab !== living), page] : openTabs,
  )
}

/** Closes everything above a page of the stack. */
export const returnTo = (page: OpenPage) =>
  change(stack.value.slice(0, stack.value.indexOf(page) + 1))

/** Removes a page from below the others. */
export const removeCovered = (page: OpenPage) =>
  change(stack.value.filter((other) => other !== page))

/** Replaces an open page by a new one with the same address and none of its state. */
export function replaceByNew(page: OpenPage) {
  const created = createOpenPage(page)
  return change(stack.value.map((other) => (other === page ? created : other)))
}

async function change(pages: OpenPage[], livingTabs = tabs.value) {
  const before = drawnPages.value
  const oldTop = topPage()
  stack.value = pages
  tabs.value = livingTabs

  const closed = before.filter((page) => !drawnPages.value.includes(page))
  const newTop = topPage()
  if (oldTop && oldTop !== newTop && !closed.includes(oldTop)) {
    hide(oldTop)
    arrived.delete(oldTop)
  }
  for (const page of closed.toReversed()) close(page)
  await nextTick()
  if (newTop) show(newTop)
}

function close(page: OpenPage) {
  tell(page, 'unload')
  for (const { scope } of page.modules.values()) scope.stop()
  // The caller that opened it waits until it is drawn, which may never have happened.
  page.settle()
}

/** Ends everything that a page has started but leaves it open, so that it can be drawn again. */
export function reset(page: OpenPage) {
  close(page)
  page.modules.clear()
  page.isDrawn = false
  shown.delete(page)
  arrived.delete(page)
}

let inForeground = true
const shown = new WeakSet<OpenPage>()
/** Pages that no other has covered since they appeared. */
const arrived = new WeakSet<OpenPage>()

/**
 * True when neither another page nor another app covers it. Background requests can wait for that.
 */
export const isInSight = (page: OpenPage) => inForeground && page === topPage()

export function show(page: OpenPage) {
  if (shown.has(page) || page !== topPage() || !page.isDrawn || !inForeground) return
  shown.add(page)
  if (!arrived.has(page)) {
    arrived.add(page)
    tell(page, 'arrive')
  }
  tell(page, 'show')
}

function hide(page: OpenPage) {
  if (shown.delete(page)) tell(page, 'hide')
}

/** Tells the top page that the app has gone to the background or returned. */
export function setForeground(visible: boolean) {
  inForeground = visible
  const top = topPage()
  if (!top) return
  if (visible) show(top)
  else hide(top)
}
