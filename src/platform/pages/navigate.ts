import { ownState } from './addressOwner'
import { entryPage, findPage, type PageAddress } from '@/pages'
import { logger } from '@/util/logger'
import { parseQuery } from './address'
import { historyEntry } from './historyEntry'
import { tell, type OpenPage } from './openPage'
import { historyPosition, moveInHistory, ownStep, router } from './router'
import { leaveSpare } from './spareEntry'
import {
  getCurrentPages,
  open,
  removeCovered,
  replaceByNew,
  returnTo,
  topPage,
  type WayOfOpening,
} from './stack'
import { arrival, inTurn, travelTo } from './travel'

const log = logger('platform/pages/navigate')

/**
 * Opens a page on top of the stack, or switches to it if it is a tab. Like every step between
 * pages, it resolves when the new top page is drawn.
 */
export const navigateTo = (address: PageAddress) => go(address, 'push')

/** Opens a page in place of the one on top. */
export const redirectTo = (address: PageAddress) => go(address, 'replace')

/** Shows a tab. The pages above the tabs close, and the tabs keep their state. */
export const switchTab = (address: PageAddress) => go(address, 'switchTab')

/** Closes everything, including the tabs, and opens a page as the only one. */
export const reLaunch = (address: PageAddress) => go(address, 'reLaunch')

/**
 * For paths that the compiler cannot check. An address that somebody at the school has typed needs
 * `openLink`.
 */
export const openPath = (address: string, opening: WayOfOpening = 'push') => go(address, opening)

/** Goes back by up to so many pages. Resolves with false when the top page refuses. */
export async function navigateBack(pages = 1): Promise<boolean> {
  const left = await inTurn(async () => {
    const open = getCurrentPages()
    const top = topPage()
    if (!top || tell(top, 'backPress', { from: 'navigateBack' }).includes(true)) return false
    await leaveFor(open[Math.max(0, open.length - 1 - pages)]!)
    return true
  })
  await topPage()?.drawn
  return left
}

/** Closes one page, wherever it is in the stack. */
export async function closePage(page: OpenPage) {
  await inTurn(async () => {
    const open = getCurrentPages()
    if (page === topPage()) await leaveFor(open.at(-2) ?? page)
    else if (open.includes(page)) await removeCovered(page)
  })
  await topPage()?.drawn
}

/** Replaces an open page by a new one with the same address. */
export const openAnew = (page: OpenPage) => inTurn(() => replaceByNew(page))

/**
 * Replaces the only page of the stack by the one that opened it, if the history still knows it
 * after a reload, or else by the first tab.
 */
async function leaveFor(target: OpenPage) {
  if (target !== topPage()) {
    await travelTo(target)
    await returnTo(target)
  } else if (!target.definition.tab && !(await reopenFormer(target)))
    await enter(entryPage, 'switchTab')
}

async function reopenFormer(page: OpenPage) {
  await leaveSpare()
  // The router notes here which of its own entries lies below.
  if (!history.state?.back) return false
  await moveInHistory(() => history.back())
  if (historyPosition() === page.position) return false
  await open('reLaunch', arrival())
  return true
}

async function go(address: string, opening: WayOfOpening) {
  await inTurn(() => enter(address, opening))
  await topPage()?.drawn
}

async function enter(address: string, wanted: WayOfOpening) {
  const definition = findPage(address)
  if (!definition) return log.error(`No page is registered under ${address}`)
  const opening = definition.tab && wanted !== 'reLaunch' ? 'switchTab' : wanted

  const bottom = getCurrentPages()[0]
  if (bottom && (opening === 'switchTab' || opening === 'reLaunch')) await travelTo(bottom)
  if (opening !== 'push') await leaveSpare()
  const query = parseQuery(/\?(.*)/s.exec(address)?.[1] ?? '')
  // In the address bar it would sign its owner in at the next reload, whoever wrote the address.
  delete query.token
  const entry = historyEntry(definition, query)
  await ownStep(() =>
    // Without `force` the address that already shows would not open a second time.
    (opening === 'push' ? router.push : router.replace)({
      ...entry,
      force: true,
      state: { ...entry.state, ...ownState() },
    }),
  )
  await open(opening, arrival())
}
