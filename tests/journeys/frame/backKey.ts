import { expect, journey } from '../../browser/journey'
import { beforeApp } from '../../browser/phone'
import { playPage } from '../../browser/steps/lesson'
import { playing, tapControl } from '../../browser/steps/video'

journey('On a page that a link opened, back leaves full screen and then the app', async (help) => {
  const { page, open, signedIn } = help
  const fullScreen = page.locator('body > .player-stage')
  await signedIn()
  await open(`${playPage}?id=11101`)
  await playing(page, 45)
  await tapControl(help, '全屏')
  await fullScreen.waitFor()
  await page.goBack()
  await fullScreen.waitFor({ state: 'detached' })
  await playing(page, 45, 90)

  // Leaving it another way, or a reload, must not leave a history entry that swallows a press.
  for (const leave of [() => page.keyboard.press('Escape'), () => page.reload()]) {
    await tapControl(help, '全屏')
    await fullScreen.waitFor()
    await page.waitForFunction(() => history.state.isSpare)
    await leave()
    await page.waitForFunction(() => !history.state.isSpare)
    await playing(page, 45, 120)
  }
  await page.goBack()
  expect(new URL(page.url()).pathname).toBe(beforeApp)
})

journey(
  'On a page that a link opened, back closes a menu and then leaves the app',
  async (help) => {
    const { page, open, tap, see, gone, at } = help
    const product = '/packages/shop/pages/goods_details/index'
    await open(`${product}?id=1101`)
    await tap('更多')
    await see('我的收藏')
    await page.goBack()
    await gone('我的收藏')

    // The menu closes when it opens a page, so one press leaves that page and the next one the app.
    await tap('更多')
    await tap('我的收藏')
    await at('/packages/shop/pages/users/user_goods_collection/index')
    await page.goBack()
    await at(product)
    await page.waitForFunction(() => !history.state.isSpare)
    await page.goBack()
    expect(new URL(page.url()).pathname).toBe(beforeApp)
  },
)
