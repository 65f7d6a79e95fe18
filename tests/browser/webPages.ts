import type { Page } from 'playwright-core'

export const webPages = '/mobile/hybrid/html'

/** Closes every alert, and gives a step that waits for the next one and tells its text. */
export function hearAlerts(page: Page) {
  const heard: string[] = []
  let wake = () => {}
  page.on('dialog', async (dialog) => {
    await dialog.dismiss()
    heard.push(dialog.message())
    wake()
  })
  return async () => {
    if (heard.length === 0) await new Promise<void>((resolve) => (wake = resolve))
    return heard.shift()
  }
}

export const allowClipboard = (page: Page) =>
  page.context().grantPermissions(['clipboard-read', 'clipboard-write'])

export const clipboardOf = (page: Page) => page.evaluate(() => navigator.clipboard.readText())

/** Answers for the hosts of stores and packages, which do not exist. */
export const standInForStores = (page: Page) =>
  page.context().route(/^https:\/\/\w+\.tavmo\.example\//, (route) => route.fulfill({ body: '' }))

/** Hands the app the setting of a build that is open to every school, which saves a second build. */
export const asOpenBuild = (page: Page) =>
  page.route(/\/mobile\/(assets\/.+\.js|src\/config\.ts)/, async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/"?VITE_DEMO"?:/, 'VITE_LOCK_ORG_ID:"none",$&')
    await route.fulfill({ response, body })
  })
