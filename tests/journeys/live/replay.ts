/*
 * Plays recorded classes: the controls, the chat that goes with the place in the recording, the
 * small window and full screen, and the pages of a second vendor. The journeys work the controls
 * as a learner would and compare the calls that reached the player, such as `play` and `seek`.
 * Special answers from the service are set up after the course is open but before the chapter is
 * tapped, because entering the room already uses them.
 */
import type { Page } from 'playwright-core'
import { comeBack } from '../../browser/comeBack'
import { drag } from '../../browser/drag'
import { expect, journey } from '../../browser/journey'
import {
  callsOf,
  chapters,
  enterClass,
  openLiveCourse,
  tapChapter,
} from '../../browser/steps/liveClass'

/** Taps beside the play button, which is in the middle of a paused replay. */
const showControls = (page: Page) =>
  page.getByLabel('显示控制栏').tap({ position: { x: 60, y: 160 } })

journey(
  'A replay plays at the first tap, jumps where it is dragged, and shows its chat',
  async (help) => {
    const { page, see, gone, tap } = help
    await enterClass(help, chapters.slidesReplay)
    await tap('播放')
    await see('同学们好，能听到声音的扣 1')
    await showControls(page)
    await drag(page.getByRole('slider'), {})
    await see('对比表太有用了')
    // The handle is let go in the middle of a recording of 5400 seconds. One decimal place allows
    // a difference below 0.05, so a jump to between 2430 and 2970 seconds passes.
    const [sought] = await callsOf(page, 'seek')
    expect(Number(sought) / 5400).toBeCloseTo(0.5, 1)
    await gone('二班到齐了')

    await comeBack(page)
    await page.getByLabel('播放', { exact: true }).waitFor()
    await comeBack(page)
    await showControls(page)
    await tap('暂停')
    // The number of starts is noted after the learner's own pause. Returning must not add to it,
    // for that pause is to outlast an absence.
    const { length } = await callsOf(page, 'play')
    await comeBack(page)
    // A call that should not happen cannot be waited for, so half a second is given in which a
    // wrong restart would show.
    await page.waitForTimeout(500)
    expect(await callsOf(page, 'play')).toHaveLength(length)

    // A drag starts it again, so the learner's pause is over.
    await showControls(page)
    await drag(page.getByRole('slider'), {})
    await page.getByLabel('暂停', { exact: true }).waitFor()
    await comeBack(page)
    await page.getByLabel('播放', { exact: true }).first().waitFor()
    await comeBack(page)
    // The drag and the returns after it must add exactly two starts to the number noted at the
    // pause.
    await expect.poll(() => callsOf(page, 'play')).toHaveLength(length + 2)
    await tap(page.getByRole('tab', { name: '问答记录' }))
    await see('01:15')
    await gone('课后把报名号发给班主任。')
  },
)

journey(
  'The small window of a replay is dragged and swapped; both go full screen',
  async (help) => {
    const { page, tap } = help
    const teacher = page.getByLabel('老师画面')
    const small = page.getByLabel('小窗', { exact: true })
    // The page's clock is replaced before the room sets any timers, so that the later
    // `fastForward` moves them.
    await page.clock.install()
    await enterClass(help, chapters.slidesReplay)
    await drag(teacher, { x: -320, y: 20 })
    // The drag stops at the left edge, hence x is 0. A precision of -1 accepts a y within 5 pixels
    // of 76.
    await expect
      .poll(() => teacher.boundingBox())
      .toMatchObject({ x: 0, y: expect.closeTo(76, -1) })

    await showControls(page)
    await tap('全屏')
    await small.locator('video[src]').waitFor()
    await page.clock.fastForward(1000)
    await page.keyboard.press('Escape')
    await showControls(page)
    await tap('切换窗口')
    // After the swap the teacher fills the width and the slides sit in the small window. Full
    // screen is asked for once in each arrangement, so the two kinds of request end with one call
    // apiece.
    await expect.poll(() => teacher.boundingBox()).toMatchObject({ x: 0, width: 390 })
    await tap('全屏')
    await small.locator('img').waitFor()
    expect(await callsOf(page, 'requestDocFullScreen')).toHaveLength(1)
    expect(await callsOf(page, 'requestFullScreen')).toHaveLength(1)
  },
)

journey('A replay without details from the login is a plain video, to its end', async (help) => {
  const { page, see, tap } = help
  await openLiveCourse(help)
  // The login is made to return no details, and playback is sped up so that ninety minutes pass
  // within the journey. Both have to be in place before the chapter is tapped.
  await page.evaluate(() =>
    Promise.all([window.demoLive.answer('init', {}), window.demoLive.speed(9000)]),
  )
  await tapChapter(help, chapters.videoReplay)
  await see('暂无简介')
  expect(await page.getByLabel('课件').count()).toBe(0)
  await tap('播放')
  await showControls(page)
  await see('01:30:00 / 01:30:00')
  for (const _ of ['a return', 'another']) await comeBack(page)
  // Coming back twice to a replay that has reached its end must not start it again, so the
  // learner's tap remains the only start.
  expect(await callsOf(page, 'play')).toHaveLength(1)
})

journey(
  'A class of the other vendor shows its watch page, and no other of that host',
  async (help) => {
    const { page, open, see } = help
    await openLiveCourse(help)
    await tapChapter(help, chapters.web)
    await page.frameLocator('iframe').getByText('频道 1120106').waitFor()
    // This `vid` climbs out of its folder to another page of the same host. The view has to show
    // its empty state and not load that page.
    await open('/packages/course/views/live/web/h5?vid=../live/console')
    await see('暂无内容')
  },
)
