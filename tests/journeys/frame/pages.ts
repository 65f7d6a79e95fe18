/*
 * Checks how pages follow each other: where unknown addresses and the back button lead, and what a
 * page keeps while another covers it. The journeys compare the address after a step with text,
 * position or animation recorded before it. Both the browser's own history and the button in the
 * page are used, since both have to lead to the same result.
 */
import { expect, journey } from '../../browser/journey'
import { loginPage } from '../../browser/steps/signIn'

const home = '/views/homes/home/home'
const agreement = '/packages/me/pages/protrol/protrol'

journey('An unregistered address leads to the first tab', async ({ open, at, expectError }) => {
  expectError(/No page is registered under \/nowhere/)
  await open('/nowhere')
  await at(home)
})

journey('A form keeps its text while another page covers it', async (help) => {
  const { page, open, at, fill, tap } = help
  await open(loginPage)
  await fill('请输入账号/手机号', 'xiaoman')
  await tap('“用户协议”')
  await at(agreement)

  // The phone's own buttons.
  await page.goBack()
  await at(loginPage)
  // The locator is evaluated anew at each use, so it serves for both returns to the form.
  const account = page.getByPlaceholder('请输入账号/手机号')
  expect(await account.inputValue()).toBe('xiaoman')
  await page.goForward()
  await at(agreement)
  // A covered page may stay in the document with a back button of its own. The last match is the
  // one that comes latest in the document.
  await tap(page.getByLabel('返回').last())
  await at(loginPage)
  expect(await account.inputValue()).toBe('xiaoman')
})

journey('Back from a page opened by its address leads to the first tab', async (help) => {
  const { page, open, at, tap } = help
  await open(agreement)
  // No page of the app lies before this one, so the button needs a target of its own, the first
  // tab.
  await tap(page.getByLabel('返回'))
  await at(home)
})

journey('A list keeps its place when its article closes', async (help) => {
  const { page, open, at, tap } = help
  const news = '/packages/home/pages/news/news'
  await open(news)
  const articles = page.locator('button', { hasText: '阅读' })
  // The eighth article is scrolled into view so that the list has a place to lose. Its box is
  // relative to the screen, so an equal box afterwards means an equal scroll position.
  await articles.nth(7).scrollIntoViewIfNeeded()
  const place = () => articles.nth(7).boundingBox()
  const before = await place()
  await tap(articles.nth(7))
  await at('/packages/home/pages/newsDetail/newsDetail')
  await page.goBack()
  await at(news)
  expect(await place()).toEqual(before)
})

journey('A page that is covered while its banners slide comes to rest', async (help) => {
  const { page, open, tap, at } = help
  await open()
  // At this length a slide is sure to be under way when the target is tapped. It would need a
  // minute to end by itself, so an early end comes from the covering of the page.
  await page.addStyleTag({ content: '.van-swipe__track { transition-duration: 60s !important }' })
  for (const [target, path] of [
    ['选课报名', '/packages/home/pages/courses/courses'],
    ['我的', '/views/me/me'],
  ] as const) {
    // The promise resolves when the next slide begins. A handle is kept because the animation is a
    // live object of the page, whose state is asked for again after the tap.
    const slide = await page.locator('.van-swipe__track').evaluateHandle(
      (track) =>
        new Promise<Animation>((resolve) => {
          const begun = () => resolve(track.getAnimations()[0]!)
          track.addEventListener('transitionrun', begun, { once: true })
        }),
    )
    await tap(target)
    await at(path)
    await expect.poll(() => slide.evaluate(({ playState }) => playState)).toBe('finished')
    // The second target has to be tapped from the home tab too, with a new slide.
    await page.goBack()
  }
})
