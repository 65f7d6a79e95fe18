import type { Locator, Page } from 'playwright-core'
import { kilobytes, median, type Bench } from './bench'
import type { SlowPhone } from './slowPhone'

const fetchedCode = (page: Page) =>
  page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .map(({ name, startTime, encodedBodySize }) => ({ name, startTime, size: encodedBodySize })),
  )

/**
 * Opens the first tab and then an address. Counts any further code that the page has requested by a
 * given moment.
 */
async function codeBeyondFirstTab(page: Page, address: string, moment: () => Promise<number>) {
  await page.goto('/mobile/', { waitUntil: 'networkidle', timeout: 30_000 })
  // The app loads everything after the list of pages in advance, for the other tabs.
  const names = (await fetchedCode(page)).map(({ name }) => name)
  const isList = (name: string) => name.includes('/pageFiles-')
  const ofFirstTab = new Set(names.slice(0, names.findIndex(isList) + 1 || undefined))
  await page.goto(`/mobile${address}`)
  const until = await moment()
  return (await fetchedCode(page))
    .filter(({ name, startTime }) => startTime < until && !ofFirstTab.has(name) && !isList(name))
    .reduce((sum, { size }) => sum + size, 0)
}

/**
 * The compressed size of script and style that a page has loaded when a text shows, in addition to
 * the first tab's.
 */
export const addedCode = ({ page, see }: SlowPhone, address: string, shown: string | RegExp) =>
  codeBeyondFirstTab(page, address, () => see(shown).then(() => Infinity))

/**
 * The same for a page that continues to load: everything that it had requested when an element was
 * drawn.
 */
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
    // The browser lists a file only once it has arrived.
    await page.waitForTimeout(2000)
    return page.evaluate(() => performance.getEntriesByName('drawn')[0]!.startTime)
  })
}

/**
 * A details page of the shop first shows name and price, and only then loads the code for its
 * description.
 */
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

/**
 * The milliseconds from a tap to the next paint, or to the paint in which the top page contains a
 * text.
 */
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
    // When the next frame starts, the one with the text has been painted.
    await new Promise(requestAnimationFrame)
    return performance.now() - tap.timeStamp
  }, shown)
  // Without `force`, the driver checks the target in the middle of the tap.
  await target.tap({ force: true })
  return painted
}

/**
 * The time from a member's first tap on a tab until a text shows. The app has started and loaded
 * the tab's code before.
 */
export async function timeTabTap(phone: SlowPhone, name: string, shown: string) {
  const { page, open } = phone
  const taps = []
  await phone.signedIn()
  for (let run = 0; run < 3; run++) {
    await open()
    // The app loads the tabs' code a few seconds after its start.
    await page.waitForTimeout(6000)
    taps.push(await timeTap(phone, page.getByRole('button', { name, exact: true }), shown))
  }
  return median(taps)
}
