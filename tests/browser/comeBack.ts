import type { Page } from 'playwright-core'

/** The learner looks at another app and returns, after some `hours` if given. */
export const comeBack = (page: Page, hours = 0) =>
  page.evaluate((later) => {
    const turn = (value: string) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
    turn('hidden')
    const now = Date.now() + later
    if (later) Date.now = () => now
    turn('visible')
  }, hours * 3_600_000)

/** The learner looks at another app, and stays there until `comeBack`. */
export const goAway = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  })
