import type { Locator } from 'playwright-core'
import { median } from './bench'
import type { SlowPhone } from './slowPhone'

/** Compressed bytes of script and style that a page has fetched when something shows, beyond the first tab's. */
export async function addedCode(
  { page, see }: SlowPhone,
  address: string,
  shown: string | RegExp | Locator,
) {
  const fetched = () =>
    page.evaluate(() =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
        .filter(({ name }) => /\.(js|css)$/.test(name))
        .map(({ name, encodedBodySize }) => ({ name, size: encodedBodySize })),
    )
  await page.goto('/mobile/', { waitUntil: 'networkidle' })
  // What follows the list of pages was fetched ahead, and belongs to the other tabs.
  const names = (await fetched()).map(({ name }) => name)
  const listAt = names.findIndex((name) => name.includes('/pageFiles-'))
  const ofFirstTab = new Set(listAt < 0 ? names : names.slice(0, listAt + 1))
  await page.goto(`/mobile${address}`)
  await (typeof shown === 'string' || shown instanceof RegExp ? see(shown) : shown.waitFor())
  const added = (await fetched()).filter(({ name }) => !ofFirstTab.has(name))
  return added.reduce((sum, { size }) => sum + size, 0)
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
