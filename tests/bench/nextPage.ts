import type { SlowPhone } from './slowPhone'

const news = '/packages/home/pages/news/news'
const articles = 4

/** Opens and closes pages, and returns how long each took from the tap to its first paint. */
export async function openAndClose(phone: SlowPhone, times: number) {
  const { page, at, tap } = phone
  const durations: number[] = []
  for (let round = 0; round < times; round++) {
    const painted = page.evaluate(timeNextPage)
    await tap(page.locator('button', { hasText: '阅读' }).nth(round % articles))
    durations.push(await painted)
    await page.goBack()
    await at(news)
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
  // The frame in which it shows is painted before the next task.
  await new Promise((resolve) => setTimeout(resolve))
  return performance.now() - tap.timeStamp
}
