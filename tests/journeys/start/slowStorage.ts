/*
 * Delays the answer of the app's database and checks the start of a member in the meantime. One
 * window holds the database while another starts under a stopped clock, which the journeys move on
 * by hand. Below the app's limit the start simply waits; beyond it the visit goes on without
 * storage, and the stored sign-in has to survive that.
 */
import type { Page } from 'playwright-core'
import { expect, journey } from '../../browser/journey'
import { readGuide } from '../../browser/steps/guide'

const notice = '无法读取本机数据'
const retry = '重新加载'

/** Another window holds the database, which does not answer anyone else until then. */
async function holdDatabase(page: Page) {
  const other = await page.context().newPage()
  // A picture from the app's own origin reaches the same database without starting the app in this
  // window.
  await other.goto('/mobile/favicon.svg')
  await other.evaluate(
    () =>
      new Promise<void>((held) => {
        const opening = indexedDB.open('learner')
        opening.addEventListener('success', () => {
          const table = opening.result.transaction('storage', 'readwrite').objectStore('storage')
          // A transaction ends when it has no requests left. Each answer here places the next one,
          // so this one stays open, and as it may write, it keeps others from the same store.
          const askAgain = () => table.count().addEventListener('success', askAgain)
          askAgain()
          held()
        })
      }),
  )
  // Closing the window ends its transaction and lets the waiting one proceed.
  return () => other.close()
}

/**
 * Starts the app with code that takes eight seconds to load, and then lets this much more time
 * pass.
 */
async function startSlowly(page: Page, path: string, milliseconds: number) {
  await page.clock.install()
  // The clock can only be paused at a later time, hence the minute ahead.
  await page.clock.pauseAt(Date.now() + 60_000)
  await page.route(
    /assets\/index-.*\.js|src\/main\.ts/,
    (route) => page.clock.runFor(8000).then(() => route.continue()),
    { times: 1 },
  )
  await page.goto(`/mobile${path}`)
  // This time comes on top of the eight seconds for the code: 10,000 makes 18 seconds since the
  // navigation, of which the database has cost only ten.
  await page.clock.runFor(milliseconds)
}

journey('A member whose database answers after ten seconds is still signed in', async (help) => {
  const { page, signedIn, see } = help
  await signedIn()
  const letGo = await holdDatabase(page)
  await startSlowly(page, '/views/me/me', 10_000)
  expect(await page.getByText(retry).isVisible()).toBe(false)
  await letGo()
  await page.clock.resume()
  await see('林小满')
  expect(await page.getByText(notice).count()).toBe(0)
})

journey('A visit without storage says so once, and harms no stored data', async (help) => {
  const { page, signedIn, open, tap, see, gone } = help
  await signedIn()
  const letGo = await holdDatabase(page)
  await startSlowly(page, '/', 12_000)
  await page.clock.resume()
  // Without its storage the app cannot know that this member has read the guide, so it starts as
  // if for the first time.
  await readGuide(help)
  await see(notice)
  await tap('知道了')
  await gone(notice)
  await letGo()
  await tap('我的')
  await tap('去登录')
  await see('立即登录')
  expect(await page.getByText(notice).isVisible()).toBe(false)

  // A new start reads the database again. The member's name shows that the visit without storage
  // has not overwritten the sign-in.
  await open('/views/me/me')
  await see('林小满')
})
