import type { Locator, Page } from 'playwright-core'
import { kilobytes, median, type Bench } from './bench'
import type { SlowPhone } from './slowPhone'

const fetchedCode = (page: Page) =>
  page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .map(({ name, startTime, encodedBodySize }) => ({ name, startTime, size: encodedBodySize })),
  )

/** Opens the first tab, then an address. Counts the other code that was asked for by a moment. */
async function codeBeyondFirstTab(page: Page, address: string, moment: () => Promise<number>) {
  await page.goto('/mobile/', { waitUntil: 'networkidle', timeout: 30_000 })
  // What follows the list of pages was fetched ahead, and belongs to the other tabs.
  const names = (await fetchedCode(page)).map(({ name }) => name)
  const isList = (name: string) => name.includes('/pageFiles-')
  const ofFirstTab = new Set(names.slice(0, names.findIndex(isList) + 1 || undefined))
  await page.goto(`/mobile${address}`)
  const until = await moment()
  return (await fetchedCode(page))
    .filter(({ name, startTime }) => startTime < until && !ofFirstTab.has(name) && !isList(name))
    .reduce((sum, { size }) => sum + size, 0)
}

/** Compressed bytes of script and style that a page has fetched when a text shows, beyond the first tab's. */
export const addedCode = ({ page, see }: SlowPhone, address: string, shown: string | RegExp) =>
  codeBeyondFirstTab(page, address, () => see(shown).then(() => Infinity))

/** The same for a page that goes on fetching: all that it had asked for when an element was drawn. */
export async function codeUntilDrawn({ page }: SlowPhone, address: string, selector: string) {
  await page.addInitScript((wanted) => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector(wanted)) return
      performance.mark('drawn')
      observer.disconnect()
    }).observe(document, { childList: true, subtree: true })
  }, selector)
  return codeBeyondFirstTab(page, address, async () => {
    await page.locator(selector).waitFor({ timeout: 30_000 })
    // A file is listed only once it has come.
    await page.waitForTimeout(2000)
    return page.evaluate(() => performance.getEntriesByName('drawn')[0]!.startTime)
  })
}

/** A details page of the shop shows name and price first, and fetches its description's code then. */
export async function showDetailsCode({ onNewPhone, show }: Bench, name: string, address: string) {
  const codeUntil = async (selector: string) =>
    kilobytes(await onNewPhone((phone) => codeUntilDrawn(phone, address, selector)))
  show(
    `code of the ${name} page until name and price show`,
    await codeUntil('.price-card h1'),
    'at most 50 kB',
  )
  show('the same until its description is there', await codeUntil('.rich-text'), '')
}

/** Milliseconds from a tap to the next paint, or to the one in which the top page holds a text. */
export async function timeTap({ page }: SlowPhone, target: Locator, shown = '') {
  await target.scrollIntoViewIfNeeded()
  const painted = page.evaluate(async (text) => {
    const tap = await new Promise<Event>((resolve) =>
      addEventListener('pointerup', resolve, { capture: true, once: true }),
    )
    const top = '[data-page]:not(.covered, .page-leave-active)'
    for (let shows = false; !shows;) {
      if (performance.now() - tap.timeStamp > 30_000) throw new Error(`"${text}" never showed`)
      await new Promise(requestAnimationFrame)
      shows = document.querySelector(top)?.textContent?.includes(text) ?? false
    }
    // The frame in which it shows has been painted when the next one begins.
    await new Promise(requestAnimationFrame)
    return performance.now() - tap.timeStamp
  }, shown)
  // Without `force` the driver's own checks of the target run in the middle of the tap.
  await target.tap({ force: true })
  return painted
}

/** A member's first tap on a tab after a start, with the tab's code fetched, until a text shows. */
export async function timeTabTap(phone: SlowPhone, name: string, shown: string) {
  const { page, open } = phone
  const taps = []
  await phone.signedIn()
  for (let run = 0; run < 3; run++) {
    await open()
    // The app fetches the tabs' code a few seconds after its start.
    await page.waitForTimeout(6000)
    taps.push(await timeTap(phone, page.getByRole('button', { name, exact: true }), shown))
  }
  return median(taps)
}
