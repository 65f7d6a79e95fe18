import type { SlowPhone } from './slowPhone'

const news = '/packages/home/pages/news/news'
const articles = 4

/** Opens and closes pages, and returns the time from each tap to the page's first paint. */
export async function openAndClose(phone: SlowPhone, times: number) {
  const { page, at } = phone
  const durations: number[] = []
  for (let round = 0; round < times; round++) {
    const article = page.locator('button', { hasText: '阅读' }).nth(round % articles)
    const painted = page.evaluate(timeNextPage)
    // Without `force`, the driver checks the target in the middle of the tap.
    await article.tap({ force: true })
    durations.push(await painted)
    await page.goBack()
    await at(news)
    await page.locator('.page-leave-active').waitFor({ state: 'detached' })
  }
  return durations
}

export async function openFirst(phone: SlowPhone) {
  await phone.open(news)
  // This loads the code of the articles.
  await openAndClose(phone, 2)
}

/** The time limits of requests keep closed pages in memory for ten seconds, which is not a leak. */
export async function memory({ page, devtools }: SlowPhone) {
  await page.waitForTimeout(12_000)
  await devtools.send('HeapProfiler.collectGarbage')
  return (await devtools.send('Runtime.getHeapUsage')).usedSize
}

/** Runs in the browser. Waits for a tap, and then until another page shows on the screen. */
async function timeNextPage() {
  const before = new Set(document.querySelectorAll('[data-page]'))
  const tap = await new Promise<Event>((resolve) =>
    addEventListener('pointerup', resolve, { capture: true, once: true }),
  )
  for (;;) {
    await new Promise(requestAnimationFrame)
    const next = [...document.querySelectorAll('[data-page]')].find((page) => !before.has(page))
    const isFilled = next?.querySelector('.scroller > *')
    if (isFilled && next!.getBoundingClientRect().left < innerWidth) break
  }
  // When the next frame starts, the one with the page has been painted.
  await new Promise(requestAnimationFrame)
  return performance.now() - tap.timeStamp
}
