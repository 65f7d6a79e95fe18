import type { Page } from 'playwright-core'
import type { Phone } from '../phone'

export const webPages = '/mobile/hybrid/html'

/** Closes every alert. The returned step waits for the next one and returns its text. */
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

/** Answers for the hosts of app stores and packages, which do not exist. */
export const standInForStores = (page: Page) =>
  page.context().route(/^https:\/\/\w+\.tavmo\.example\//, (route) => route.fulfill({ body: '' }))

/** Starts the app with the setting of a build for all schools, which saves a second build. */
export async function startOpenBuild({ page, open }: Phone) {
  await page.route(/\/mobile\/(assets\/app-.+\.js|src\/config\.ts)/, async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/lockOrgId:[^}]*?697\)/, 'lockOrgId:null')
    await route.fulfill({ response, body })
  })
  await open()
  await page.unrouteAll({ behavior: 'wait' })
}
