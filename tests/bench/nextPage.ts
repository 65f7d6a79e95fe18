import type { SlowPhone } from './slowPhone'

const news = '/packages/home/pages/news/news'
const articles = 4

/** Opens and closes pages, and returns how long each took from the tap to its first paint. */
export async function openAndClose(phone: SlowPhone, times: number) {
  const { page, at } = phone
  const durations: number[] = []
  for (let round = 0; round < times; round++) {
    const article = page.locator('button', { hasText: '阅读' }).nth(round % articles)
    const painted = page.evaluate(timeNextPage)
    // Without `force` the driver's own checks of the target run in the middle of the tap.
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
  // The code of the articles is there from now on.
  await openAndClose(phone, 2)
}

/** The time limits of calls hold on to closed pages for ten seconds; that is no leak. */
export async function memory({ page, devtools }: SlowPhone) {
  await page.waitForTimeout(12_000)
  await devtools.send('HeapProfiler.collectGarbage')
  return (await devtools.send('Runtime.getHeapUsage')).usedSize
}

/** Runs in the browser: waits for a tap, then for a further page that shows on the screen. */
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
  // The frame in which it shows has been painted when the next one begins.
  await new Promise(requestAnimationFrame)
  return performance.now() - tap.timeStamp
}
