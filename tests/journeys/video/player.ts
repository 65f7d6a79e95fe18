/*
 * Operates the platform player through its controls, swipes, mouse and keys, and compares the
 * state of the video element afterwards. The address in that state tells lesson and definition
 * apart, so a changed address means that another one is playing. Most journeys open an unstarted
 * course and swap its id where they need a saved position or questions. Positions are checked with
 * some room, because the video runs on between two steps.
 */
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { windToEnd } from '../../browser/steps/lesson'
import {
  playing,
  showBars,
  swipePicture,
  tapControl,
  tapProgress,
  videoState,
} from '../../browser/steps/video'

/** A course that the learner has not started. */
const course = '/packages/course/views/coursePlay/coursePlay?id=11177'

journey('A learner sets speed, definition and chapter in full screen', async (help) => {
  const { page, open, tap, signedIn } = help
  const stage = page.locator('.player-stage')
  await signedIn()
  await open(course)
  await playing(page)
  await tapControl(help, '全屏')
  // The stage has to cover the whole phone screen, not just the width of the page.
  expect(await stage.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 844 })

  await tapControl(help, '倍速')
  await tap('1.25X')
  await tapProgress(page, 60)
  await playing(page, 59)
  await tapControl(help, '高清')
  await tap('超清')
  await expect.poll(async () => (await videoState(page)).address).toContain('HD.mp4')
  await playing(page, 59, 90)
  expect((await videoState(page)).rate).toBe(1.25)

  await tapControl(help, '选集')
  await tap(stage.getByText('第二章 核心考点'))
  await tap(stage.getByText('高频考点精讲（上）'))
  // The page ignores another choice within a second.
  await playing(page, 2)
  // The speed outlives the change of chapter, while the definition is back at SD.
  expect(await videoState(page)).toMatchObject({
    address: expect.stringContaining('v1117722/SD'),
    rate: 1.25,
  })
  await tapControl(help, '下一节')
  await expect.poll(async () => (await videoState(page)).address).toContain('v1117723')
})

journey('The back key and another page end the full screen', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  const stage = page.locator('.player-stage')
  await signedIn()
  await open()
  await tap(page.locator('.record .course'))
  await playing(page, 45)
  await tapControl(help, '全屏')
  await page.goBack()
  // Polled, because the stage shrinks back to its place above the outline only after the history
  // has moved.
  await expect.poll(async () => (await stage.boundingBox())!.height).toBeLessThan(300)
  await see('课程大纲')

  await tapControl(help, '全屏')
  await tapControl(help, '选集')
  await tap(stage.getByText('附录 课外资料'))
  await tap(stage.getByText('图文：备考时间表'))
  await at('/packages/home/pages/newsDetail/newsDetail')
  // The course page stays alive beneath the article, so its stage is hidden and not removed, and
  // its video would go on sounding unless it were paused.
  await stage.waitFor({ state: 'hidden' })
  expect(await page.evaluate(`document.querySelector('video').paused`)).toBe(true)
})

journey('Swipes follow a player in landscape, and the lock stops them', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(course)
  await playing(page)
  await tapControl(help, '全屏')
  await swipePicture(page, [0.2, 0.5], [0.7, 0.5])
  await playing(page, 59, 80)
  await swipePicture(page, [0.8, 0.3], [0.8, 0.6])
  // One digit of precision allows a difference of 0.05, so 0.47 to 0.57 passes.
  await expect.poll(async () => (await videoState(page)).volume).toBeCloseTo(0.52, 1)
  // The same swipe on the left half changes the brightness instead of the volume.
  await swipePicture(page, [0.2, 0.3], [0.2, 0.6])
  await see('亮度 52%')

  await tapControl(help, '锁定')
  // Unlocked, this swipe to the left would wind back by more than half the width; a position still
  // above 59 shows that it was ignored.
  await swipePicture(page, [0.8, 0.5], [0.2, 0.5])
  await tap('解锁')
  expect((await videoState(page)).second).toBeGreaterThan(59)
})

journey(
  'On a large screen the mouse drags the progress, and Esc leaves full screen',
  async (help) => {
    const { page, open, signedIn } = help
    const width = async () => (await page.locator('.player-stage').boundingBox())!.width
    await page.setViewportSize({ width: 1280, height: 720 })
    await signedIn()
    await open(course)
    await playing(page)
    await page.locator('.gesture').click()
    await page.getByLabel('全屏').click()
    await expect.poll(width).toBe(1280)

    await showBars(page)
    await page.getByLabel('播放进度').hover()
    const bar = (await page.getByLabel('播放进度').boundingBox())!
    await page.mouse.move(bar.x + bar.width * 0.25, bar.y + 20)
    await page.mouse.down()
    // The pointer ends 200 pixels above the bar, so the drag has to go on outside of it. The steps
    // produce moves in between, as a real mouse does.
    await page.mouse.move(bar.x + bar.width * 0.75, bar.y - 200, { steps: 4 })
    await page.mouse.up()
    await playing(page, 59, 80)
    await page.keyboard.press('Escape')
    // Outside full screen, the app keeps to a column of 430 pixels on a wide window.
    await expect.poll(width).toBe(430)
  },
)

journey(
  'The player requests an expired address again, and a paused video stays paused',
  async (help) => {
    const { page, open, tap, signedIn, school, expectError } = help
    const path = '/api-pro/school/course/video/playUrls'
    // The address has already expired, so loading it fails with 403. As the order counts once, the
    // retry receives a valid address.
    const data = [{ definition: 'SD', playURL: '/demo/videos/v1110121/SD.mp4?until=1' }]
    await signedIn()
    expectError(/403/)
    await school.order({ path, body: { code: 200, data }, times: 1 })
    await open(course.replace('11177', '11101'))
    await tap('重试')
    await playing(page, 45)

    await tapControl(help, '暂停')
    // Listens before the app comes back. Once this answer is in, the page has refreshed its course
    // and could have started the video by mistake.
    const asked = page.waitForResponse(/course\/info/)
    await comeBack(page)
    await asked
    expect(await videoState(page)).toMatchObject({ isPlaying: false })
  },
)

journey('A question at the very end is answered before the next lesson begins', async (help) => {
  const { page, open, tap, signedIn, school } = help
  // The answers travel as a JSON text inside the JSON body, hence the separate stringify.
  const answers = JSON.stringify([{ content: '对', isright: 1 }])
  // Second 120 is the end of the lesson, so the question competes with the step to the next
  // lesson.
  const data = [{ showtime: 120, content: '听完了吗？', answers, isjump: 1 }]
  await signedIn()
  await school.order({ path: '/api-pro/school/course/videoQuestions', body: { code: 200, data } })
  await open(course.replace('11177', '11103'))
  await playing(page, 1)
  const { address } = await videoState(page)
  await windToEnd(page)
  await tap('对')
  // An unchanged address after the answer means that the player still waits; only 跳过 lets it go
  // on.
  expect((await videoState(page)).address).toBe(address)
  await tap('跳过')
  await expect.poll(async () => (await videoState(page)).address).not.toBe(address)
})

journey('A lesson paused in its last moment is finished', async ({ page, open, signedIn }) => {
  await signedIn()
  await open(course.replace('11177', '11103'))
  await playing(page, 1)
  const { address } = await videoState(page)
  await windToEnd(page)
  await page.locator('video').evaluate(async (video: HTMLVideoElement) => {
    // Checks again and again inside the page, because a pause sent from outside would come too
    // late to meet the last moment.
    while (video.currentTime < video.duration) await new Promise((resolve) => setTimeout(resolve))
    video.pause()
  })
  await expect.poll(async () => (await videoState(page)).address).not.toBe(address)
})

journey('Questions stop the video, and only their buttons let it go on', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  await signedIn()
  await open(course.replace('11177', '11103'))
  await playing(page, 1)
  await tapControl(help, '全屏')
  // Starts just before the first question, which then stops the video by itself.
  await tapProgress(page, 29)
  await tap('提交')
  await see('至少选择一项')
  // The page plays whenever the learner comes back to the app.
  await comeBack(page)
  expect((await videoState(page)).isPlaying).toBe(false)
  await tap('跳过')
  await playing(page, 31)

  // Winds to just before the second question, picks the options and submits them. It can be called
  // again, as the question returns after a replay.
  async function answer(...options: string[]) {
    await tapProgress(page, 73)
    for (const option of [...options, '提交']) await tap(option)
  }
  await answer('审题')
  await see('回答错误')
  await see('暂无解析')
  // A wrong answer offers the replay but no way to continue.
  await gone('继续播放')
  await tap('回放知识点')
  await playing(page, 60)
  await gone('课堂练习')
  await answer('审题', '排除', '验证')
  await see('回答正确')
  await tap('继续播放')
  await playing(page, 76)
  // One request serves the whole lesson, despite the return to the app and the replay.
  expect(await school.requests('/api-pro/school/course/videoQuestions')).toHaveLength(1)
})
