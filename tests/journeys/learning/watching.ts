/*
 * Drives the lesson player through the browser and checks both what the learner sees and what the
 * player reports to the school. A journey signs in, opens the start page or the play page, and
 * uses `playsAt` to wait until a given chapter has reached a given second. Leaving and returning
 * are played with `goAway` and `comeBack`. The records are read back from the requests that the
 * school received, so the step that makes the app send one has to come before the read.
 */
import { comeBack, goAway } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsPath, recordsSent, windToEnd } from '../../browser/steps/lesson'
import { videoState } from '../../browser/steps/video'

journey('The last-watched card plays on, and follows what is watched next', async (help) => {
  const { page, signedIn, open, tap, see, at, school } = help
  await signedIn()
  await open()
  await tap('00:45')
  await at(playPage)
  await playsAt(page, 1110121, 47)

  await tap('高频考点精讲（上）')
  await playsAt(page, 1110122, 2)
  await page.goBack()
  // Two records are due: one for the chapter left by the tap, one for the chapter left by going
  // back. The resumed chapter carries the id of a record that exists and starts at 45, as the card
  // said. The chapter just begun has no id and starts at 0.
  const [resumed, next] = await recordsSent(school, 2)
  expect(resumed).toMatchObject({ id: 1, moduleId: 1110121, initialTime: 45, definition: 'SD' })
  expect(resumed!.countTimePlay).toBeGreaterThan(0)
  expect(next).toMatchObject({
    courseId: 11101,
    moduleId: 1110122,
    initialTime: 0,
    goodsId: 511101,
  })
  expect(next).not.toHaveProperty('id')

  await open()
  // The card must now show the place reported last. A `playTime` of 2 is looked for as 00:02,
  // which holds only below one minute.
  await see(`00:${String(next!.playTime).padStart(2, '0')}`)
})

journey('One chapter follows another, and the last ends in a mask', async (help) => {
  const { page, signedIn, open, tap, see, gone, school } = help
  await signedIn()
  await open(`${playPage}?id=11102&moduleId=1110232&replay=0&playTime=100`)
  await playsAt(page, 1110232, 100)
  await windToEnd(page)
  await playsAt(page, 1110233, 0)
  await see('已学100%')
  await windToEnd(page)
  await see('已经全部播放完毕了哦')

  // The wait is set up before the return, because the answer could otherwise arrive before anyone
  // listens. Only once the course has been loaded again does a video that is still stopped at its
  // end prove anything.
  const asked = page.waitForResponse(/course\/info/)
  await comeBack(page)
  await asked
  expect(await videoState(page)).toMatchObject({ isPlaying: false, second: expect.closeTo(120, 0) })
  // The pattern needs `moduleId` to stand before `playTime` in the body, and it looks at the
  // latest request alone.
  await expect
    .poll(async () => (await school.requests(recordsPath)).at(-1)?.body)
    .toMatch(/"moduleId":1110233.*"playTime":120/)
  await tap('已经全部播放完毕了哦')
  await gone('已经全部播放完毕了哦')
  await playsAt(page, 1110233, 0)
})

journey('A finished lesson plays again after a tap, and so does the next', async (help) => {
  const { page, signedIn, open, tap, school } = help
  await signedIn()
  // Without a `moduleId` in the address, the player picks chapter 1110121 and resumes it at 45.
  await open(`${playPage}?id=11101`)
  await playsAt(page, 1110121, 45)
  await tap('考试大纲与分值分布')
  await playsAt(page, 1110112, 1)
  await windToEnd(page)
  // The app records a lesson only from a whole second on.
  await playsAt(page, 1110113, 2)
  await tap('近三年真题解析')
  // The place that the learner has reached is not lost.
  await expect
    .poll(async () => (await school.requests(recordsPath)).map(({ body }) => body))
    .toContainEqual(expect.stringMatching(/"moduleId":1110113.*"playTime":120/))
  expect(await page.getByText('已学100%', { exact: true }).count()).toBe(3)
})

journey('A chapter that cannot play leaves the one that does', async (help) => {
  const { page, signedIn, open, tap, see, at, school } = help
  await signedIn()
  await open()
  await tap('00:45')
  await playsAt(page, 1110121, 45)
  const body = { code: 500, msg: '视频转码中' }
  await school.order({ path: '/api-pro/school/course/video/playUrls', body })
  await tap('高频考点精讲（上）')
  await see('视频转码中')
  // The target lies 1.1 seconds beyond the present place, so a video that was stopped by the
  // refused chapter would not reach it.
  await playsAt(page, 1110121, (await videoState(page)).second + 1.1)

  await tap('图文：备考时间表')
  await at('/packages/home/pages/newsDetail/newsDetail')
  await see('网上报名')
  expect(await recordsSent(school, 1)).toMatchObject([{ moduleId: 1110121, initialTime: 45 }])
  // The play page stays in the document beneath the article, so its video can still be asked
  // whether it is paused.
  expect(await page.locator('video').evaluate(({ paused }: HTMLVideoElement) => paused)).toBe(true)
  await page.goBack()
  await at(playPage)
  await playsAt(page, 1110121, (await videoState(page)).second)
})

journey('Nothing starts in a pocket, or restarts a finished video on return', async (help) => {
  const { page, signedIn, open, tap, see, school } = help
  const path = '/api-pro/school/course/video/playUrls'
  await signedIn()
  await open(`${playPage}?id=11101`)
  await playsAt(page, 1110121, 45)
  // Holding back the answer with the addresses makes room to leave between the tap and the start.
  // It has to be held before the tap and let through only after `goAway`, or the video would start
  // in the foreground.
  const letThrough = await hold(page, path, { times: 1 })
  await tap('高频考点精讲（上）')
  await goAway(page)
  await letThrough()
  // A player still waiting for its address is not playing either. The new address and the marked
  // chapter are awaited first, so that the check after them speaks of the new video.
  await expect.poll(async () => (await videoState(page)).address).toContain('1110122')
  await page.locator('[aria-current="true"]', { hasText: '高频考点精讲（上）' }).waitFor()
  expect(await videoState(page)).toMatchObject({ isPlaying: false })
  await comeBack(page)
  await playsAt(page, 1110122, 1)

  // The chapter that would follow is refused, so the finished video stays in the player at second
  // 120, where a return could wrongly start it again.
  await school.order({ path, body: { code: 500, msg: '视频转码中' } })
  await windToEnd(page)
  await see('视频转码中')
  const asked = page.waitForResponse(/course\/info/)
  await comeBack(page)
  await asked
  expect(await videoState(page)).toMatchObject({ isPlaying: false, second: expect.closeTo(120, 0) })
})

journey('Learning time from before the app was killed counts at the next start', async (help) => {
  const { page, signedIn, open, tap, school } = help
  await signedIn()
  await open()
  await tap('00:45')
  await playsAt(page, 1110121, 49)
  // A killed app gets no event that it is hidden.
  await page.evaluate(() =>
    addEventListener('visibilitychange', (event) => event.stopPropagation(), true),
  )
  await open()
  const [record] = await recordsSent(school, 1)
  expect(record).toMatchObject({ id: 1, initialTime: 45 })
  // The video ran from 45 to at least 49. The bounds of 47 and 2 seconds allow the last moments
  // before the restart to be missing from the record.
  expect(record!.playTime).toBeGreaterThanOrEqual(47)
  expect(record!.countTimePlay).toBeGreaterThanOrEqual(2)
})
