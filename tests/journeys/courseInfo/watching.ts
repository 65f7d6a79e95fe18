/*
 * Journeys through playing lessons on the course and play pages, as a guest, an owner and a member
 * who signs in halfway. They check which chapter starts and at which second, what happens while
 * records or addresses are still on their way, and which course, chapter and package the records
 * sent to the school name. `playsAt` follows the player, and `recordsSent` the other end.
 * Packages, yearly versions and a live with a countdown are covered too.
 */
import { coursePage, courseInfoPath, refusal } from '../../browser/steps/coursePage'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsPath, recordsSent, windToEnd } from '../../browser/steps/lesson'
import { loginPage, signIn } from '../../browser/steps/signIn'
import { tapControl, videoState } from '../../browser/steps/video'

/**
 * Taken from the clock, because the buttons for the versions are labelled with this year and the
 * next.
 */
const year = new Date().getFullYear()

journey('A guest hears the auditions one after the other, and nothing else', async (help) => {
  const { page, open, tap, see, school } = help
  await open(`${coursePage}?id=11101&goodsId=undefined&tabIndex=1`)
  await playsAt(page, 1110111, 0)
  await tap('基础知识的知识框架')
  await windToEnd(page)
  await playsAt(page, 1110112, 0)
  await windToEnd(page)
  // The chapter after the second audition is closed to a guest, so playback ends here instead of
  // moving on.
  await see('已经全部播放完毕了哦')

  await tap('讲义')
  await tap('基础知识精讲讲义.pdf')
  await see('报名后才可查看讲义')
  await tap('分享')
  await help.at(loginPage)
  const asked = await school.requests('/api-pro/school/course/video/playUrls')
  // Not even the address of the closed chapter may be asked for.
  expect(asked.map(({ query }) => query.videoId)).not.toContain('v1110113')
  expect(await school.requests(recordsPath)).toEqual([])
})

journey('An owner continues where they stopped, and finds the page unchanged', async (help) => {
  const { page, signedIn, open, tap, see, gone, at, school } = help
  await signedIn()
  await open(`${coursePage}?id=11101`)
  await tap('目录')
  await playsAt(page, 1110121, 45)
  await tap('第一章 入门与考情')
  await tap('图文：备考时间表')
  await at('/packages/home/pages/newsDetail/newsDetail')
  // Leaving for the article sends the record. `initialTime` is 45, the second at which playback
  // began.
  expect(await recordsSent(school, 1)).toMatchObject([
    { id: 1, courseId: 11101, moduleId: 1110121, goodsId: 511101, initialTime: 45 },
  ])

  await page.goBack()
  // Waiting for 46 rather than 45 shows that playback moves on from the place after the return.
  await playsAt(page, 1110121, 46)
  // The article is still in the upper 844 pixels, so the list has kept its scroll position.
  await expect(page.getByText('图文：备考时间表').first().boundingBox()).resolves.toSatisfy(
    (box) => box.y < 844,
  )
  // The first chapter was folded before leaving and has to be folded still, which hides its
  // lessons.
  await gone('课程导学：这门课怎么学')
  await tap('讲义')
  const saving = page.waitForEvent('download')
  await tap(page.getByRole('button', { name: '查看', exact: true }).first())
  expect((await saving).suggestedFilename()).toBe('基础知识精讲讲义.pdf')
  await tap('去学习')
  await see('下载视频')
})

journey('Signing in on the page brings the records, and a link keeps its second', async (help) => {
  const { page, open, tap, see } = help
  await open(`${coursePage}?id=11101&moduleId=1110112&replay=0&playTime=70`)
  await tap('目录')
  // The second in the link, 70, decides where the chapter starts for a guest, who has no records.
  await playsAt(page, 1110112, 70)
  await tap('立即报名')
  await signIn(help)
  await see('去学习')
  await tap('目录')
  await tap('基本概念与常用术语')
  await playsAt(page, 1110121, 45)

  // A friend has sent the address of a lesson from 听课记录.
  await open(`${playPage}?id=11502&moduleId=1150201&playTime=5&isFromLectureRecord=1`)
  await see('立即报名')
})

journey('A lesson started by a guest does not change the next member’s place', async (help) => {
  const { page, open, tap, see, school } = help
  await open(`${coursePage}?id=11101&tabIndex=1`)
  await playsAt(page, 1110111, 2)
  await tap('立即报名')
  await signIn(help)
  await see('去学习')
  // The lesson goes on through the sign-in: two seconds more than it shows now, with no jump to a
  // recorded place.
  await playsAt(page, 1110111, (await videoState(page)).second + 2)
  await tap('去学习')
  await playsAt(page, 1110121, 45)
  await open()
  // The array must match in length too, so a record for the guest's chapter 1110111 would fail
  // here.
  expect(await recordsSent(school, 1)).toMatchObject([{ moduleId: 1110121 }])
})

journey('Inside a package each record names the course of its video', async (help) => {
  const { page, signedIn, open, tap, see, school } = help
  await signedIn()
  await open(`${coursePage}?id=11501&mealId=11501`)
  await tap('目录')
  await playsAt(page, 1110121, 46)
  await school.order(refusal('课程已下架'))
  await tap('设施操作精讲')
  await see('课程已下架')
  // The refused course leaves the video that is playing untouched.
  await playsAt(page, 1110121, 46)

  // The previous video continues to play and to be recorded until the next one's address arrives.
  await page.route(
    /playUrls/,
    async (route) => {
      // The request is let through only after the old video has advanced by a second. If it had
      // stopped, the next address would never arrive.
      await playsAt(page, 1110121, (await videoState(page)).second + 1)
      await route.continue()
    },
    { times: 1 },
  )
  await tap('设施操作精讲')
  await playsAt(page, 1110211, 81)
  await see('设施操作的知识框架')
  await tap('考试大纲与分值分布')
  const records = await recordsSent(school, 3)
  // `courseId` and `goodsId` belong to the course inside the package, while `mealId` carries the
  // package's own id, 11501.
  expect(records).toMatchObject([
    { courseId: 11101, goodsId: 511101, moduleId: 1110121, mealId: '11501' },
    { courseId: 11101, goodsId: 511101, moduleId: 1110121, mealId: '11501' },
    { courseId: 11102, goodsId: 511102, moduleId: 1110211, mealId: '11501' },
  ])
})

journey('A new version without chapters is replaced by last year’s', async (help) => {
  const { page, open, tap, see } = help
  await open(`${coursePage}?id=11106&tabIndex=1`)
  // The address contains a chapter of last year's version, although the page was opened with the
  // new one's id.
  await expect.poll(async () => (await videoState(page)).address).toContain('1117611')
  await tap(page.getByRole('button', { name: `${year}`, exact: true }))
  await tap(page.getByRole('radio', { name: `${year + 1}` }))
  await tap('确定')
  await see('新版课程还在持续更新中，建议您暂时切换到旧版学习')
})

journey('A live opens its door at zero, and another course closes it', async (help) => {
  const { page, signedIn, open, tap, see, gone, school } = help
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()
  // The same live with a different status: 2 before its start, 1 once it runs. It begins three
  // minutes from the moment the answer is built.
  const answer = (liveStatus: number) => {
    const times = { liveStartTime: inMinutes(3), liveEndTime: inMinutes(90) }
    const chapters = [
      { chapterId: 1, chapterName: '答疑', type: 3, liveNo: 1, liveStatus, ...times },
    ]
    const courses = [11103, 11102].map((courseId) => ({ courseId, courseName: `课${courseId}` }))
    const data = { courseId: 11501, courseName: '套餐', courseType: 5, useStatus: 2 }
    return {
      path: courseInfoPath,
      body: { code: 200, data: { ...data, chapters, courses } },
      times: 1,
    }
  }
  // The page's timers have to be under the test's control before the page starts its countdown.
  await page.clock.install()
  await signedIn()
  await school.order(answer(2))
  await school.order(answer(1))
  await open(`${coursePage}?id=11501&tabIndex=1`)
  await see('答疑')
  await gone('进入直播间')
  // 190 seconds is ten more than the three minutes to the start, so the countdown passes zero.
  await page.clock.fastForward(190_000)
  await see('进入直播间')
  // One request opened the page, and the other was made when the countdown ended. It brought the
  // running status and with it the button.
  expect(await school.requests(courseInfoPath)).toHaveLength(2)

  await tap(page.getByRole('button', { name: /课11102/ }))
  await see('设施操作的知识框架')
  await gone('进入直播间')
})

journey('A chapter tapped before the records have loaded is the one that plays', async (help) => {
  const { page, signedIn, open, tap } = help
  // The promise's executor runs at once and replaces this empty function with `resolve`, so
  // calling `answer()` later lets the records through.
  let answer = () => {}
  const tapped = new Promise<void>((resolve) => (answer = resolve))
  await page.route(/getLogByCourseId/, (route) => tapped.then(() => route.continue()))
  await signedIn()
  await open(`${coursePage}?id=11101&tabIndex=1`)
  await tap('近三年真题解析')
  answer()
  // The records would lead to 1110121 at second 45, as in the journeys above, but the tap came
  // first and must win.
  await playsAt(page, 1110131, 0)
})

journey('An owner reaches every lesson from the full screen', async (help) => {
  const { page, signedIn, open, tap } = help
  // The chapter names also stand in the page's list, so the search is limited to the player.
  const stage = page.locator('.player-stage')
  await signedIn()
  await open(`${coursePage}?id=11101`)
  await playsAt(page, 1110121, 45)
  await tapControl(help, '全屏')
  await tapControl(help, '下一节')
  await playsAt(page, 1110122, 0)
  await tapControl(help, '选集')
  await tap(stage.getByText('高频考点精讲（下）'))
  await playsAt(page, 1110123, 0)
})
