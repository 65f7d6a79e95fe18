/*
 * Publishes newer versions of the built app while windows of an older one are open, and checks
 * when each window changes over. All journeys use one served copy, and each publishes its own
 * script name, by which a document shows the version it runs. The usual order is to wait until the
 * service worker is active, publish, let the window come back, and wait until the newer worker
 * stands by. Only then does a start or a return tell whether the change happens at the right
 * moment.
 */
import { createHash } from 'node:crypto'
import { readFileSync, truncateSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { afterAll } from 'vitest'
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { serveCopy } from '../../browser/serveBuilt'

const runs = (page: Page, version: string) =>
  page.locator(`script[type=module][src$="${version}"]`).count().then(Boolean)

/**
 * The promise settles once a worker is active. The void keeps the registration, which is of no use
 * outside the browser, from becoming the result.
 */
const appIsKept = (page: Page) =>
  page.evaluate(async () => void (await navigator.serviceWorker.ready))
/**
 * Needs a registration, so appIsKept has to come first. A waiting worker has finished its
 * installation but does not control any page yet.
 */
const newerWaits = (page: Page) =>
  expect
    .poll(() =>
      page.evaluate(async () =>
        Boolean((await navigator.serviceWorker.getRegistration())!.waiting),
      ),
    )
    .toBe(true)

/** Allows the app's own files, and the scripts in its document by their hashes. */
function policyFor(folder: string) {
  const page = readFileSync(join(folder, 'index.html'), 'utf8')
  // A hash covers exactly the text between the tags, so even a changed space would block the
  // script. The s flag lets that text run over several lines. Script tags with attributes do not
  // match here, and those that load the app's own files fall under 'self'.
  const hashes = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script!).digest('base64')}'`,
  )
  return `script-src 'self' ${hashes.join(' ')}`
}

// A development server has no service worker.
if (!process.env.APP) {
  const built = process.env.BUILT_APP!
  const site = await serveCopy(built, { 'content-security-policy': policyFor(built) })
  afterAll(site.close)
  const options = { serviceWorkers: 'allow', address: site.address } as const

  journey(
    'A newer version begins with the next start, beside a window that goes on with the older',
    async (phone) => {
      const { page, open, tap, at } = phone
      await open()
      await appIsKept(page)
      site.publish('index-second.js')
      // Half an hour is enough for the newer version to be found, but too short for the change
      // that a longer absence brings.
      await comeBack(page, 0.5)
      await newerWaits(page)
      const other = await phone.anotherWindow()
      await other.open('/views/me/me')
      expect(await runs(other.page, 'index-second.js')).toBe(true)

      phone.expectError(/ERR_INTERNET_DISCONNECTED/)
      // From here on both windows live on stored files. The older window opens a page that it has
      // not shown before, which works only if the files of its version are still kept beside the
      // newer ones.
      await page.context().setOffline(true)
      await tap('考试时间')
      await at('/packages/home/pages/examination/examination')
      expect(await runs(page, 'index-second.js')).toBe(false)
      await other.page.reload()
      await other.tap('首页')
      await other.see('网络未连接')
      // The reload counts as a next start, and still without a network it has to begin the newer
      // version on the same page.
      await page.reload()
      await at('/packages/home/pages/examination/examination')
      expect(await runs(page, 'index-second.js')).toBe(true)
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
      // The settings page is not a tab, so even two hours away must not restart it. Going back to
      // the tab is no return either, hence the older script there.
      await comeBack(page, 2)
      await see('关于我们')
      await page.goBack()
      await at('/views/me/me')
      expect(await runs(page, 'index-third.js')).toBe(false)

      // Listening begins before the return, because the restart may follow at once.
      const startedAnew = page.waitForEvent('load')
      await comeBack(page, 2)
      await startedAnew
      await at('/views/me/me')
      expect(await runs(page, 'index-third.js')).toBe(true)
    },
    options,
  )

  journey(
    'A window that opened just after a release changes to it too',
    async ({ page, open }) => {
      await open()
      await appIsKept(page)
      site.publish('index-fourth.js')
      await open('/views/me/me')
      // This start still gets the older document, as the newer version has not been installed yet.
      expect(await runs(page, 'index-fourth.js')).toBe(false)
      await newerWaits(page)
      // The window notices a few seconds after its start.
      const returned = async () => {
        await comeBack(page, 2)
        return runs(page, 'index-fourth.js')
      }
      await expect.poll(returned, { interval: 1000 }).toBe(true)
    },
    options,
  )

  journey(
    'A version with a file that the server has cut is not begun until the file is whole',
    async ({ page, open, see }) => {
      await open()
      await appIsKept(page)
      site.publish('index-fifth.js')
      const file = join(site.folder, 'assets/index-fifth.js')
      const whole = readFileSync(file)
      // Cuts the file to half its length, rounded down: 1001 bytes become 500.
      truncateSync(file, whole.length >> 1)
      // Not awaited here, so that the listener is ready before the return sets off the update. A
      // worker becomes redundant when its installation fails, and the loop passes over any other
      // state on the way.
      const givenUp = page.evaluate(async () => {
        const registration = await navigator.serviceWorker.ready
        await new Promise((found) => registration.addEventListener('updatefound', found))
        const newer = registration.installing!
        while (newer.state !== 'redundant')
          await new Promise((changed) => newer.addEventListener('statechange', changed))
      })
      await comeBack(page, 0.5)
      await givenUp
      await page.reload()
      await see('近期直播')
      expect(await runs(page, 'index-fifth.js')).toBe(false)

      // With the file whole again, the next return must install the same version that was given up
      // before.
      writeFileSync(file, whole)
      await comeBack(page, 0.5)
      await newerWaits(page)
      await page.reload()
      await see('近期直播')
      expect(await runs(page, 'index-fifth.js')).toBe(true)
    },
    options,
  )
}
