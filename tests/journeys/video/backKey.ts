/*
 * Checks that going back first ends the full screen and then leaves the app, even if Escape ended
 * the full screen before.
 */
import { expect, journey } from '../../browser/journey'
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

  // Leaving it in another way leaves no entry behind that would swallow a press.
  await tapControl(help, '全屏')
  await fullScreen.waitFor()
  await page.keyboard.press('Escape')
  // The spare history entry disappears some time after the key press; going back earlier would use
  // it up instead of leaving.
  await page.waitForFunction(() => !history.state.isSpare)
  await page.goBack()
  expect(page.url()).toBe('about:blank')
})
