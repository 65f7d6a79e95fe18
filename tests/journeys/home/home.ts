/*
 * Covers the home tab: its look by school, its lists by major, its banners, and how it copes with
 * answers that fail or are slow. Journeys replace an answer through school.order, often for a
 * limited number of requests, so that a later attempt meets the school's usual answer. What counts
 * is where a tap leads and what a visitor can still do in the meantime.
 */
import { expect, journey } from '../../browser/journey'
import { loginPage } from '../../browser/steps/signIn'

const banners = '/api-pro/school/org/getBanner'
const organisation = '/api-pro/school/org/getOrgInfo'
const topCourses = '/api-pro/school/course/tops'

journey('The school decides what the home tab looks like', async ({ page, open, see, gone }) => {
  await open('/?orgDeptId=703')
  await see('优选课限时免费')
  await see('消防设施操作员')
  // The colour theme has no text to look for, so an element that carries its class is awaited
  // instead.
  await page.locator('.theme-red-pel').first().waitFor()
  await open('/?orgDeptId=704')
  await see('已购课程都在这')
  await gone('优选课限时免费')
  await page.locator('.theme-green').first().waitFor()
})

journey('A tapped major changes everything that is listed', async ({ page, open, tap, see }) => {
  // Looks for one text from each block that depends on the major. The live is passed in separately
  // because its name does not contain the full name of the major: 设施操作考点精讲 belongs to 消防设施操作员.
  const ofMajor = async (major: string, live: string) => {
    await see(live)
    await see(`${major}线下实操集训营（长沙站）`)
    await see(`${major}实操考试新增科目说明及评分标准`)
    await see(`${major}考前十天冲刺密训营`)
    await page.locator('button', { hasText: `年${major}考试还有` }).waitFor()
  }
  await open()
  await ofMajor('消防设施操作员', '设施操作考点精讲（第二讲）')
  await tap('二级消防工程师')
  await ofMajor('二级消防工程师', '案例分析考点精讲（第二讲）')
})

journey('Banners lead guests to the web, and members into the app', async (help) => {
  const { page, open, tap, at, school, signedIn } = help
  const activity = 'https://learn.example/activity?from=app&year=1#top'
  // Answers the outer site with an empty page, so that the journey needs no network beyond the
  // demo.
  await page.route('https://learn.example/**', (route) => route.fulfill({ body: '' }))
  const offer = (toPath: string) => ({
    blannerUrl: '/demo/pictures/banner.svg?title=',
    toPath,
  })
  const data = [offer(activity)]
  await school.order({ path: banners, body: { code: 200, data }, times: 1 })
  await open()
  await tap('活动1')
  await at('/packages/home/pages/adDetail/web/h5')
  // The app shows the web page in a frame, so its address is looked up among the frames. Query and
  // fragment have to arrive unchanged.
  await expect.poll(() => page.frames().map((frame) => frame.url())).toContain(activity)

  // The first order was spent by the first opening. A target inside the app sends a guest to the
  // login page, and the same banner works after signing in.
  data[0] = offer('/views/exam/home/home')
  await school.order({ path: banners, body: { code: 200, data } })
  await open()
  await tap('活动1')
  await at(loginPage)
  await signedIn()
  await open()
  await tap('活动1')
  await at('/views/exam/home/home')
})

journey('A banner of another shape shows whole, and the others keep theirs', async (help) => {
  const { page, open, school } = help
  // Two banners share a shape and the last one differs, so one list tests both cases.
  const data = ['banner', 'banner', 'cover'].map((shape) => ({
    blannerUrl: `/demo/pictures/${shape}.svg?title=`,
    toPath: '',
  }))
  await school.order({ path: banners, body: { code: 200, data } })
  await open()
  // The last one is loaded along with the first, because a swipe back leads to it.
  const last = page.locator('.banners img').last()
  await expect.poll(() => last.evaluate((own) => getComputedStyle(own).objectFit)).toBe('contain')
  const { width, height } = (await page.locator('.banners').boundingBox())!
  // The odd picture must not stretch the frame: at a width of 400 the height has to stay under
  // 160.
  expect(height / width).toBeLessThan(0.4)
})

journey('Without any courses, the question bank is one tap away', async (help) => {
  const { page, open, tap, see, at, school, signedIn } = help
  await signedIn()
  // Four requests fail before the order runs out. After that, a tap on 重新加载 can bring the courses.
  await school.order({ path: topCourses, body: { code: 500, msg: '服务繁忙' }, times: 4 })
  await open()
  await see('课程加载失败，您可进入对应题库板块进行练习')
  await tap(page.getByRole('button', { name: '重新加载' }).last())
  await see('精品课程')
  await tap('章节练习')
  await at('/packages/exam/chapter/chapter')
  expect(new URL(page.url()).searchParams.get('curSubjectName')).toBe('基础知识')
})

journey('A learner can retry if the school does not answer at the first start', async (help) => {
  const { open, tap, see, school } = help
  await school.order({ path: organisation, body: { code: 500, msg: '服务繁忙' }, times: 1 })
  await open()
  await see('课程加载失败，您可进入对应题库板块进行练习')
  await tap('重新加载')
  await see('精品课程')
})

journey('Nobody has to wait for the card of the last video', async (help) => {
  const { page, open, tap, see, at, school, signedIn } = help
  await signedIn()
  await open()
  await see('精品课程')
  // Placed once the home tab is complete, so that the delay of 30 seconds hits the request made on
  // the return to it.
  await school.order({ path: '/api-pro/school/member/getLastVideoLog', delay: 30_000 })
  // The wait has to start before the taps, or the request could pass unnoticed. Awaiting it later
  // ensures that the slow answer is still due when 选课报名 is tapped.
  const asked = page.waitForRequest('**/getLastVideoLog*')
  await tap('选课')
  await tap('首页')
  await asked
  await tap('选课报名')
  await at('/packages/home/pages/courses/courses')
})
