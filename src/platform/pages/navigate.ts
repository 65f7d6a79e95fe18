import { entryPage, findPage } from '@/pages'
import { parseQuery } from './address'
import { tell, type OpenPage } from './openPage'
import { announce, router, whenSettled } from './router'
import { getCurrentPages, removeCovered, topPage, type Opening } from './stack'

/** Opens a page on top of the stack. Like every step, it ends when the new top page is drawn. */
export const navigateTo = (address: string) => go(address, 'push')

/** Opens a page in place of the one on top. */
export const redirectTo = (address: string) => go(address, 'replace')

/** Shows a tab; the pages above the tabs close, the tabs keep their state. */
export const switchTab = (address: string) => go(address, 'switchTab')

/** Closes everything, tabs too, and opens a page as the only one. */
export const reLaunch = (address: string) => go(address, 'reLaunch')

/** Opens whatever a path names the way it wants to be opened: tabs by switching, others on top. */
export const openPath = (address: string) =>
  findPage(address)?.tab ? switchTab(address) : navigateTo(address)

/** Goes back as far as there are pages. False when the top page wants to stay. */
export async function navigateBack(pages = 1): Promise<boolean> {
  const left = await inTurn(async () => {
    const open = getCurrentPages()
    const top = topPage()
    const target = open[Math.max(0, open.length - 1 - pages)]
    if (!top || !target || target === top) return true
    if (tell(top, 'backPress', { from: 'navigateBack' }).includes(true)) return false
    await travel(target.position - top.position, 'back')
    return true
  })
  await topPage()?.drawn
  return left
}

/** Closes one page, wherever it stands. The only page gives way to the first tab. */
export async function closePage(page: OpenPage) {
  const open = getCurrentPages()
  if (!open.includes(page)) return
  if (open.length === 1) await switchTab(entryPage)
  else if (page === topPage()) await navigateBack()
  else await inTurn(() => removeCovered(page))
}

async function go(address: string, opening: Opening) {
  if (!findPage(address)) {
    console.error(`No page is registered under ${address}`)
    return
  }
  const [path, query] = (address.startsWith('/') ? address : `/${address}`).split(/\?(.*)/s)
  await inTurn(async () => {
    const bottom = getCurrentPages()[0]
    const top = topPage()
    if ((opening === 'switchTab' || opening === 'reLaunch') && bottom && top)
      await travel(bottom.position - top.position, 'silent')

    announce(opening)
    // Without `force` the address that already shows would not open a second time.
    const target = { path: path!, query: parseQuery(query ?? '') as Record<string, string> }
    await (opening === 'push' ? router.push : router.replace)({ ...target, force: true })
    await whenSettled()
  })
  await topPage()?.drawn
}

/** Steps wait for the first page and for one another, so that two can be asked for at once. */
let lastStep: Promise<unknown> = router.isReady()
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const turn = lastStep.then(step)
  lastStep = turn.catch(() => {})
  return turn
}

/** Moves in the browser's history, which answers later. */
async function travel(distance: number, step: 'back' | 'silent') {
  if (distance === 0) return
  const arrived = new Promise<void>((resolve) => {
    const stop = router.afterEach(() => {
      stop()
      resolve()
    })
  })
  announce(step)
  router.go(distance)
  await arrived
  await whenSettled()
}
