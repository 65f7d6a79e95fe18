import { cpSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { afterAll } from 'vitest'
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { serveBuilt } from '../../browser/serveBuilt'

/** Serves a copy of the built app, in whose place a newer version can be published. */
async function serveCopy() {
  const folder = mkdtempSync(join(tmpdir(), 'app-'))
  cpSync(process.env.BUILT_APP!, folder, { recursive: true })
  const { address, close } = await serveBuilt(folder)
  const rewrite = (file: string, change: (text: string) => string) =>
    writeFileSync(join(folder, file), change(readFileSync(join(folder, file), 'utf8')))
  return {
    address,
    /** Another first file, and with it another document. */
    publish(newer: string) {
      const [first] = /index-[\w-]+\.js/.exec(readFileSync(join(folder, 'index.html'), 'utf8'))!
      renameSync(join(folder, 'assets', first), join(folder, 'assets', newer))
      rewrite('index.html', (text) => text.replaceAll(first, newer))
      rewrite('sw.js', (text) => text.replaceAll(first, newer).replace('"./?', `"./?${newer}`))
    },
    async close() {
      await close()
      rmSync(folder, { recursive: true })
    },
  }
}

const runs = (page: Page, version: string) =>
  page.locator(`script[type=module][src$="${version}"]`).count().then(Boolean)

const appIsKept = (page: Page) =>
  page.evaluate(async () => void (await navigator.serviceWorker.ready))
const newerWaits = (page: Page) =>
  page.waitForFunction(async () => (await navigator.serviceWorker.getRegistration())?.waiting)

// A development server has no service worker.
if (!process.env.APP) {
  const site = await serveCopy()
  afterAll(site.close)
  const options = { serviceWorkers: 'allow', address: site.address } as const

  journey(
    'A newer version begins with the next start that has no other window beside it',
    async (phone) => {
      const { page, open, see } = phone
      await open()
      await appIsKept(page)
      site.publish('index-second.js')
      await comeBack(page, 0.5)
      await newerWaits(page)
      const other = await phone.anotherWindow()
      await other.open('/views/me/me')
      expect(await runs(other.page, 'index-second.js')).toBe(false)

      await other.page.close()
      phone.expectError(/ERR_INTERNET_DISCONNECTED/)
      await page.context().setOffline(true)
      await page.reload()
      await see('网络未连接')
      expect(await runs(page, 'index-second.js')).toBe(true)

      // It runs by now, so the next window takes it too.
      await page.context().setOffline(false)
      const next = await phone.anotherWindow()
      await next.open('/views/me/me')
      expect(await runs(next.page, 'index-second.js')).toBe(true)
    },
    options,
  )

  journey(
    'A return after an hour brings the newer version to a tab, and to no other page',
    async ({ page, open, tap, see, at }) => {
      await open('/views/me/me')
      await appIsKept(page)
      site.publish('index-third.js')
      await comeBack(page, 2)
      await newerWaits(page)
      await tap('设置')
      await see('关于我们')
      await comeBack(page, 2)
      await see('关于我们')
      await page.goBack()
      await at('/views/me/me')
      expect(await runs(page, 'index-third.js')).toBe(false)

      const startedAnew = page.waitForEvent('load')
      await comeBack(page, 2)
      await startedAnew
      await at('/views/me/me')
      expect(await runs(page, 'index-third.js')).toBe(true)
    },
    options,
  )
}
