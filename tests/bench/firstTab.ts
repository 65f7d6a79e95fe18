import type { Page } from 'playwright-core'
import type { SlowPhone } from './slowPhone'

/**
 * Loads a page. Returns when the largest text or picture of the first screen showed, and the size
 * of the code that had arrived by then.
 */
async function load(page: Page, url: string) {
  await page.goto(url, { waitUntil: 'networkidle' })
  return page.evaluate(async () => {
    const paints = await new Promise<PerformanceEntryList>((resolve) =>
      new PerformanceObserver((list) => resolve(list.getEntries())).observe({
        type: 'largest-contentful-paint',
        buffered: true,
      }),
    )
    const shownAt = paints.at(-1)!.startTime
    const code = (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(
      ({ name, responseEnd }) => /\.(js|css)$/.test(name) && responseEnd <= shownAt,
    )
    return { shownAt, codeSize: code.reduce((sum, file) => sum + file.encodedBodySize, 0) }
  })
}

export const loadFirstTab = ({ page }: SlowPhone) => load(page, '/mobile/')

export const loadPlain = async ({ page }: SlowPhone) => (await load(page, '/plain.html')).shownAt

/** Returns a copy of the present page, with its styles in one sheet and without scripts. */
export const plainCopy = ({ page }: SlowPhone) =>
  page.evaluate(() => {
    const css = [...document.styleSheets].flatMap((sheet) =>
      [...sheet.cssRules].map((rule) => rule.cssText),
    )
    const copy = document.documentElement.cloneNode(true) as HTMLElement
    for (const part of copy.querySelectorAll('script, style, link')) part.remove()
    const link = document.createElement('link')
    Object.assign(link, { rel: 'stylesheet', href: '/plain.css' })
    copy.querySelector('head')!.append(link)
    return { html: `<!doctype html>${copy.outerHTML}`, css: css.join('\n') }
  })
