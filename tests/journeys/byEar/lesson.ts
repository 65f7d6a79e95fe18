/*
 * Operates the player of a lesson without looking at it, first through the names a screen reader
 * announces and then with keys alone. After a control is used, the state of the video or its
 * announced text is read to see whether it took effect. The controls are hidden at first, so both
 * journeys begin with 显示控制栏.
 */
import type { Page } from 'playwright-core'
import { byEar } from '../../browser/byEar'
import { expect, journey } from '../../browser/journey'
import { playPage, windToEnd } from '../../browser/steps/lesson'
import { playing, videoState } from '../../browser/steps/video'

const isPlaying = async (page: Page) => (await videoState(page)).isPlaying

journey('A lesson is paused, wound, answered and finished by ear', async (help) => {
  const { page, open, signedIn } = help
  const { press, meet, hear } = await byEar(help)
  await signedIn()
  await open()
  await press('button', '学习')
  await press('button', /设施保养精讲/)
  await hear('课程导学')
  await playing(page)

  await press('button', '显示控制栏')
  await press('button', '暂停')
  await meet('button', '播放')
  expect(await isPlaying(page)).toBe(false)
  // A screen reader turns a swipe on a slider into these keys.
  const progress = page.getByRole('slider', { name: '播放进度' })
  for (let steps = 0; steps < 4; steps++) await progress.press('ArrowUp')
  // Four steps have to end between 00:20 and 00:29. The last digit is open because the lesson had
  // already played a little before the pause.
  expect(await progress.getAttribute('aria-valuetext')).toMatch(/^00:2\d \/ 02:00$/)
  await press('button', '播放')

  await press('button', /概念的定义/)
  await press('button', '提交')
  await hear('回答正确')
  await press('button', '继续播放')
  await playing(page, 30)
  await windToEnd(page)
  await hear('考试大纲与分值分布')
})

journey('A lesson is paused, wound and sped up with the keyboard alone', async (help) => {
  const { page, open, signedIn } = help
  const { keyboard } = page
  // Moves forward from the present focus, so names must be asked for in tab order. An element
  // without an `ariaLabel` is compared by its text, and after 20 steps without a match the journey
  // fails.
  async function tabTo(name: string) {
    const focused = page.locator(':focus')
    for (let steps = 0; steps < 20; steps++) {
      await keyboard.press('Tab')
      const label = await focused.evaluate((it: HTMLElement) => it.ariaLabel ?? it.innerText)
      if (label === name) return
    }
    throw new Error(`No way leads to ${name}`)
  }
  await signedIn()
  await open(`${playPage}?id=11177`)
  await playing(page)
  await tabTo('显示控制栏')
  await keyboard.press('Enter')
  await tabTo('暂停')
  await keyboard.press('Space')
  await expect.poll(() => isPlaying(page)).toBe(false)
  // The focus is still on the same button, so a second Space resumes the lesson without another
  // search.
  await keyboard.press('Space')
  await tabTo('播放进度')
  await keyboard.press('ArrowRight')
  await keyboard.press('ArrowRight')
  await playing(page, 12)

  await tabTo('全屏')
  // The first Enter opens the full screen and the second leaves it.
  await keyboard.press('Enter')
  await keyboard.press('Enter')
  await tabTo('倍速')
  await keyboard.press('Enter')
  await tabTo('1.5X')
  await keyboard.press('Enter')
  expect((await videoState(page)).rate).toBe(1.5)
  await keyboard.press('Escape')
  await page.getByRole('button', { name: '返回' }).waitFor()
})
