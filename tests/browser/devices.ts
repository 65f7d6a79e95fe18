import type { Page } from 'playwright-core'

const agents = {
  iPhone: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 Mobile',
  Android: 'Mozilla/5.0 (Linux; Android 14; M2102 Build/UP1A) AppleWebKit/537.36 Mobile',
  /** Only its touch screen, which every journey's phone has, distinguishes it from a computer. */
  iPad: 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko)',
  WeChat: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) Mobile MicroMessenger/8.0',
}

/** Makes the app treat the browser as such a phone, from its next start on. */
export async function passFor(page: Page, phone: keyof typeof agents) {
  await page.setExtraHTTPHeaders({ 'user-agent': agents[phone] })
  await page.addInitScript(
    (value) => Object.defineProperty(navigator, 'userAgent', { value }),
    agents[phone],
  )
}

/**
 * Makes the app run in a plain browser from its next start on, without the plugins of a phone's
 * shell.
 */
export const withoutPlugins = (page: Page) =>
  page.addInitScript(() => {
    const none = { oauth: undefined, payment: undefined, ccsdk: undefined, share: undefined }
    window.phonePlugins = none
  })

/** Sets the phone's clock this many seconds ahead of the school's, or behind it. */
export const setAhead = (page: Page, seconds: number) =>
  page.clock.install({ time: Date.now() + seconds * 1000 })
