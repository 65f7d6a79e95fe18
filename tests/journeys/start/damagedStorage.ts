/*
 * Starts a browser twice on the same profile and empties some of its cache files in between, to
 * check that the app still opens and then works offline. The order matters: the files are first
 * stored, then damaged while the browser is closed, and must be stored anew before the network is
 * switched off.
 */
import { mkdtempSync, readdirSync, rmSync, truncateSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { expect, test } from 'vitest'
import { serveBuilt } from '../../browser/serveBuilt'

/** If the battery dies during a write, one of the browser's files is left empty. */
function emptyIndexOfFiles(profile: string) {
  const index = /CacheStorage\/\w+\/[\w-]+\/index$/
  const found = readdirSync(profile, { recursive: true, encoding: 'utf8' }).filter((file) =>
    index.test(file),
  )
  // Without this check, a changed folder layout would leave nothing damaged and the test would
  // pass without testing anything.
  if (found.length === 0) throw new Error('The browser keeps its files somewhere else')
  for (const file of found) truncateSync(join(profile, file), 0)
}

// A development server has no service worker.
test.skipIf(process.env.APP)('The app opens on a phone whose storage is damaged', async () => {
  const { address, close } = await serveBuilt(process.env.BUILT_APP!)
  const profile = mkdtempSync(join(tmpdir(), 'phone-'))
  // Uses the one `profile` on both calls, so the second start finds the storage that the first
  // left behind.
  const turnOn = async () => {
    const phone = await chromium.launchPersistentContext(profile, {
      executablePath: process.env.CHROMIUM,
    })
    const page = phone.pages()[0]!
    const open = async () => {
      await page.goto(`${address}/mobile/`)
      await page.locator('[data-page]').waitFor()
    }
    return { phone, page, open }
  }

  const before = await turnOn()
  await before.open()
  // Waits for an active service worker; `void` keeps the registration from being passed back out
  // of the page.
  await before.page.evaluate(async () => void (await navigator.serviceWorker.ready))
  await before.phone.close()
  emptyIndexOfFiles(profile)

  const { phone, page, open } = await turnOn()
  await open()
  // The app's files are restored too.
  const isKept = () => page.evaluate(async () => Boolean(await caches.match('/mobile/')))
  await expect.poll(isKept, { timeout: 60_000 }).toBe(true)
  // From here on the page can open only from what the browser has kept.
  await phone.setOffline(true)
  await open()

  await phone.close()
  await close()
  rmSync(profile, { recursive: true })
})
