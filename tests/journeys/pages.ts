/*
 * Opens the app at its root and at an address without a page, and finds the home tab on top both
 * times, where on top means not inert.
 */
import { expect, journey } from '../browser/journey'

const onTop = (path: string) => `[data-page="${path}"]:not([inert])`

journey('The app starts with the home tab and switches tabs', async ({ page, open, tap }) => {
  await open()
  expect(page.url()).toContain('/mobile/views/homes/home/home')
  await tap('学习')
  await page.locator(onTop('views/study/study')).waitFor()
})

journey('An unregistered address leads to the first tab', async ({ page, open, expectError }) => {
  expectError(/No page is registered under \/nowhere/)
  await open('/nowhere')
  await page.locator(onTop('views/homes/home/home')).waitFor()
})
