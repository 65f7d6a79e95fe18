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
    publish() {
      const [first] = /index-[\w-]+\.js/.exec(readFileSync(join(folder, 'index.html'), 'utf8'))!
      renameSync(join(folder, 'assets', first), join(folder, 'assets', newer))
      rewrite('index.html', (text) => text.replaceAll(first, newer))
      rewrite('sw.js', (text) => text.replaceAll(first, newer).replace('"./?', '"./?newer'))
    },
    async close() {
      await close()
      rmSync(folder, { recursive: true })
    },
  }
}

const newer = 'index-newer.js'
const runsNewer = (page: Page) =>
  page.locator(`script[type=module][src$="${newer}"]`).count().then(Boolean)

// A development server has no service worker.
if (!process.env.APP) {
  const site = await serveCopy()
  afterAll(site.close)

  journey(
    'A newer version begins with the next start that has no other window beside it',
    async (phone) => {
      const { page, open, see, tap } = phone
      await open()
      await page.evaluate(async () => void (await navigator.serviceWorker.ready))

      site.publish()
      await comeBack(page, 1)
      await page.waitForFunction(
        async () => (await navigator.serviceWorker.getRegistration())?.waiting,
      )
      const other = await phone.anotherWindow()
      await other.open('/views/me/me')
      await other.see('去登录')
      expect(await runsNewer(other.page)).toBe(false)

      await other.page.close()
      phone.expectError(/ERR_INTERNET_DISCONNECTED/)
      await page.context().setOffline(true)
      await page.reload()
      await see('网络未连接')
      expect(await runsNewer(page)).toBe(true)

      // It runs by now, so the next window takes it too.
      await page.context().setOffline(false)
      const next = await phone.anotherWindow()
      await next.open('/views/me/me')
      expect(await runsNewer(next.page)).toBe(true)
      await tap('我的')
      await see('去登录')
    },
    { serviceWorkers: 'allow', address: site.address },
  )
}
