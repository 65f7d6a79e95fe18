/*
 * Covers how a course opens: who may open it, which year's version is shown, and where its lesson
 * starts. The journeys delay, refuse or empty single answers of the school before the page opens
 * or a version is picked. They then check that the page settles on the right lesson, or keeps the
 * one that plays.
 */
import { demoPassword } from '../../../demo/data/members'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { courseInfoPath, coursePage } from '../../browser/steps/coursePage'
import { playPage, playsAt, recordsSent } from '../../browser/steps/lesson'

const year = new Date().getFullYear()

journey('Only a course that the learner owns in some way opens', async (help) => {
  const { signedIn, open, see, at, tap } = help
  await signedIn()
  // A course that is not owned leads to its course page instead of the player.
  await open(`${playPage}?id=12101`)
  await at(coursePage)

  // The member owns last year's version.
  await open(`${playPage}?id=11107`)
  await see(`当前为${year + 1}年版本`)

  await open(playPage)
  await see('课程不存在')
  await tap('返回')
  await at('/views/homes/home/home')
})

journey('The years do not push a chapter from under the finger', async (help) => {
  const { page, signedIn, open, see, school } = help
  await signedIn()
  // The delay leaves time to measure the outline before the line with the year appears. Its box
  // must be the same afterwards.
  await school.order({ path: '/api-pro/school/course/selectCourseRelevance', delay: 500 })
  await open(`${playPage}?id=11101`)
  const outline = page.getByRole('heading', { name: '课程大纲' })
  const place = await outline.boundingBox()
  await see(`当前为${year + 1}年版本`)
  expect(await outline.boundingBox()).toEqual(place)
})

journey('Year versions are switched, and a refused one leaves what plays', async (help) => {
  const { page, signedIn, open, see, tap, school } = help
  const pickLastYear = async () => {
    // The button carries the year of the version on show, so this step works only while next
    // year's version is open. The refused switch leaves it so.
    await tap(page.getByRole('button', { name: `${year + 1}`, exact: true }))
    await tap(page.getByRole('radio', { name: `${year}` }))
    await tap('确定')
  }
  await signedIn()
  await open()
  await tap('00:45')
  await playsAt(page, 1110121, 45)
  await school.order({ path: courseInfoPath, body: { code: 500, msg: '课程已下架' }, times: 1 })
  await pickLastYear()
  await see('课程已下架')
  // The lesson goes on from 45 to 46, so the refused switch did not start it anew.
  await playsAt(page, 1110121, 46)

  const letThrough = await hold(page, courseInfoPath)
  await pickLastYear()
  await page.locator('.small-loader').waitFor()
  // A learner who does not want to wait can leave.
  await page.getByLabel('返回').tap({ trial: true, timeout: 5000 })
  await letThrough()
  await see(`当前为${year}年版本`)
  await playsAt(page, 1117111, 0)
  // Switching reports the lesson that was left, under the version it belonged to.
  expect(await recordsSent(school, 1)).toMatchObject([{ courseId: 11101, goodsId: 511101 }])
})

journey('A version without chapters is replaced by another, but only once', async (help) => {
  const { page, signedIn, open, see, school } = help
  await signedIn()
  await open(`${playPage}?id=11106`)
  await see(`当前为${year}年版本`)
  await see('第一章 入门与考情')

  // Starts the count of requests anew, so that the number at the end belongs to the second
  // opening.
  await school.reset()
  // Now every version comes without chapters. Two requests are expected, the chosen version and
  // its replacement; a page that kept looking would send more.
  await page.route(`**${courseInfoPath}*`, async (route) => {
    const json = await (await route.fetch()).json()
    await route.fulfill({ json: { ...json, data: { ...json.data, chapters: null } } })
  })
  await open(`${playPage}?id=11106`)
  await see('新版课程还在持续更新中，建议您暂时切换到旧版学习')
  expect(await school.requests(courseInfoPath)).toHaveLength(2)
})

journey('Records that failed to load are requested again before a chapter starts', async (help) => {
  const { page, signedIn, open, tap, see, gone, school } = help
  const path = '/api-pro/school/member/videoLog/getLogByCourseId'
  await signedIn()
  await school.order({ path, body: { code: 500, msg: '服务繁忙' }, times: 1 })
  await open(`${playPage}?id=11101`)
  await see('服务繁忙')
  // While the records are unknown, no chapter may be called unlearned.
  await gone('未学')
  await tap('基本概念与常用术语')
  // Second 45 comes from the records, so they must have been requested again before the video
  // started.
  await playsAt(page, 1110121, 45)
  await see(/^已学\d+%$/)
})

journey('A live on air offers its door, and a failed login leaves the page', async (help) => {
  const { page, signedIn, open, see, tap, at } = help
  await page.addInitScript(() => {
    // Stands in for the phone's live plugin and reports a failed login at once. It has to exist
    // before the page's own scripts run.
    const live = { init: ({ fail }: { fail: () => void }) => fail() }
    window.phonePlugins = { ccsdk: { live } as never }
  })
  await signedIn()
  await open(`${playPage}?id=11201`)
  await see(/直播结束还有/)
  await tap('进入直播间')
  await see('进入直播间失败,请重试')
  await at(playPage)
})

journey('A guest signs in and finds the course playing', async (help) => {
  const { page, open, fill, tap, at } = help
  await open(`${playPage}?id=11101`)
  await fill('请输入账号/手机号', 'xiaoman')
  await fill('请输入密码', demoPassword)
  await tap('立即登录')
  await tap('同意并登录')
  await at(playPage)
  // The learner lands in the course that was asked for, at the stored second 45, not on a home
  // page.
  await playsAt(page, 1110121, 45)
})

journey('A lesson tapped on a slow line is not replaced by the one watched last', async (help) => {
  const { page, signedIn, open, tap } = help
  await signedIn()
  const letThrough = await hold(page, /getLogByCourseId/)
  await open(`${playPage}?id=11101`)
  await tap('近三年真题解析')
  await playsAt(page, 1110131, 1)
  // These records would lead to 1110121, as in the journey above. Arriving late, they must not
  // replace the tapped lesson, which goes on from 1 to 3.
  await letThrough()
  await playsAt(page, 1110131, 3)
})
