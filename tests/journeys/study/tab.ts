/*
 * Drives the study tab, the course list and the learning figures in a browser, against a school
 * whose answers a journey can order, delay, lose or hold back. A journey signs in, opens a page,
 * taps by visible text and then waits until a text is seen or gone. An order to the school has to
 * stand before the step that causes the request, otherwise the usual answer arrives first. The
 * last two journeys share a helper that pays while the school is kept from hearing of it.
 */
import { nextAnswer } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { checkout } from '../../browser/steps/checkout'
import { playPage, playsAt, recordsSent } from '../../browser/steps/lesson'
import { signIn } from '../../browser/steps/signIn'

const tab = '/views/study/study'
const myCourse = '/api-pro/school/member/getMyCourse'

journey('A guest signs in from the study tab and narrows the own courses', async (help) => {
  const { page, open, tap, see, gone, at } = help
  await open(tab)
  await tap('立即登录')
  await signIn(help)
  await at(tab)
  await tap('课程已过期')
  await see('该课程已过期')

  await tap('筛选')
  // The year comes from the clock, so the courses of the demo school have to follow the current
  // year too.
  await tap(String(new Date().getFullYear()))
  await tap('确定')
  await gone('课程已过期')
  await see(/消防法规精讲（\d+版）/)

  await tap(page.getByRole('radio', { name: '健康管理师' }))
  await see('~暂无课程~')
  // The member has no live class of that major.
  await tap('我的直播')
  await see(/考点精讲（第一讲）/)
  // The whole list of checked radios is compared, so this also proves that the chosen major was
  // not carried over beside 全部.
  expect(await page.getByRole('radio', { checked: true }).allInnerTexts()).toEqual(['全部'])
})

journey('Learning time reaches the lecture records and the figures', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  await open(tab)
  await tap('听课记录')
  await tap('已学66%')
  await at(playPage)
  await playsAt(page, 1110211, 82)
  await page.goBack()
  await recordsSent(school, 1)
  // Polled, because the list may still show its old order right after going back.
  await expect.poll(() => page.locator('.record').first().innerText()).toContain('设施操作精讲')

  await page.goBack()
  await tap('学习数据')
  await see('30天')
  await tap(page.getByRole('tab', { name: /^\d\d$/ }))
  await tap(page.locator('.studied.today'))
  await see('学习时长(分钟)')
  // The label of this week is kept, to prove below that switching to another tab and back returns
  // to the same week.
  const week = await page.locator('.weeks').innerText()
  await tap(page.getByRole('tab', { name: /^\d\d$/ }))
  await tap(page.getByRole('tab', { name: '日' }))
  await see(week.trim())
  await tap('上一周')
  await tap('下一周')
  // One week back and one forward ends at the current week, which offers no next one.
  await expect.poll(() => page.getByLabel('下一周').count()).toBe(0)
})

journey('Without a network the study tab still leads to what is saved', async (help) => {
  const { open, tap, see, at, signedIn, school } = help
  await signedIn()
  await school.order({ path: myCourse, lose: true })
  await open(tab)
  await see('重新加载')
  await tap('离线缓存')
  await at('/packages/course/views/downloadPage/downloadPage')
})

journey(
  'A tab without courses does not deny the first one while the school is slow',
  async (help) => {
    const { open, tap, see, gone, signedIn, school } = help
    await signedIn('xinren')
    await open(tab)
    await see('~暂无课程~')
    // With the answer 30 seconds away, the text can go soon after the tab opens only because the
    // page withdraws it, not because a list has arrived.
    await school.order({ path: myCourse, delay: 30_000 })
    await tap('去选课')
    await tap('学习')
    // Seen first, so that the next line cannot pass merely because the tab is not on the screen
    // yet.
    await see('~暂无课程~')
    await gone('~暂无课程~')
  },
)

journey('My courses open on the lives, and load page by page', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  await signedIn()
  await open('/packages/me/views/myCourse/myCourse?active=0')
  await see(/考点精讲（第一讲）/)
  await see('29天')
  // Exactly one request, for type 2, shows that the courses are not loaded before their own tab is
  // opened.
  expect((await school.requests(myCourse)).map(({ query }) => query.courseType)).toEqual(['2'])

  await tap(page.getByRole('tab', { name: '我的课程' }))
  await gone('已过期')
  // Scrolling to the tenth card makes the list load its next page, where the first expired course
  // stands.
  await page.locator('.my-course-card').nth(9).scrollIntoViewIfNeeded()
  await see('已过期')

  await tap('全部')
  await tap('展开消防设施操作员')
  await tap(page.getByRole('dialog').getByText('设施保养', { exact: true }))
  await gone('基础知识精讲')
  await tap(page.getByRole('button', { name: /设施保养精讲/ }))
  await at(playPage)
  expect(page.url()).toMatch(/\?id=11103&goodsId=511103$/)

  const figures = { path: '/api-pro/school/member/videoLog/statistics' }
  // The time is in seconds and shown in minutes: 600 becomes 10.0. The order precedes going back,
  // as the figures are requested on return.
  await school.order({ ...figures, body: { code: 200, data: { todayTime: 600 } } })
  await page.goBack()
  await see('10.0')
})

journey('Who owns more than a hundred courses finds all of them on the study tab', async (help) => {
  const { page, open, signedIn } = help
  await signedIn()
  await page.route(`**${myCourse}**`, (route) => {
    const asked = new URL(route.request().url()).searchParams
    // Rows on earlier pages: 0 for page 1, 100 for page 2, 200 for page 3.
    const before = (Number(asked.get('pageNum')) - 1) * 100
    // Pages hold 100, 100 and 30 rows. For page 4 the length would be -70, which Array.from treats
    // as an empty list.
    const rows = Array.from({ length: Math.min(100, 230 - before) }, (_, place) => {
      const courseId = before + place + 1
      return { courseId, courseName: `第${courseId}门课`, courseType: 1 }
    })
    return route.fulfill({ json: { code: 200, rows } })
  })
  await open(tab)
  await expect
    .poll(async () => {
      // Each attempt scrolls to the last card so far, which brings in more, until course 230 is
      // there.
      await page.locator('.my-course-card').last().scrollIntoViewIfNeeded()
      return page.getByRole('button', { name: /第230门课/ }).isVisible()
    })
    .toBe(true)
})

/** Pays for a course, and opens the tab while the school has not heard of it. */
async function payBeforeSchoolKnows({ open, tap, see, signedIn, school }: Help, productId: number) {
  await signedIn()
  // Has to come before the payment, or the school could know of the course when the tab opens.
  await school.holdNews(true)
  await open(`${checkout}?isFromCourse=1&productId=${productId}&attrValueId=${productId}01`)
  await see('[默认]')
  await tap('立即结算')
  await tap('完成支付')
  await tap('返回首页')
  await tap('学习')
}

journey('A course just paid appears once the school has heard of it', async (help) => {
  const { page, tap, see, gone, school } = help
  await payBeforeSchoolKnows(help, 512102)
  await see('听课记录')
  await gone(/综合能力精讲/)

  await tap('筛选')
  await tap(String(new Date().getFullYear()))
  await tap('确定')
  await tap(page.getByRole('radio', { name: '健康管理师' }))
  await see('~暂无课程~')
  // The app asks by itself, so the learner notices nothing of a slow answer or a failure.
  const body = { code: 500, msg: '系统繁忙' }
  await school.order({ path: myCourse, body, delay: 500, times: 1 })
  // Starts listening before the request is awaited, so that its answer cannot slip by.
  const answer = nextAnswer(page, /getMyCourse/)
  await page.waitForRequest(/getMyCourse/)
  // Gives the page one frame to draw whatever the request changes, such as a loading state, before
  // the check that nothing did.
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await page.getByText('~暂无课程~').isVisible()).toBe(true)
  await answer
  expect(await page.getByText('系统繁忙').count()).toBe(0)

  // Reloading drops the filter, and the app still has to wait for the paid course afterwards.
  await page.reload()
  await see('设施操作精讲')
  await school.holdNews(false)
  await see(/综合能力精讲/)
})

journey('An expired course is valid again once its new payment has arrived', async (help) => {
  const { see, gone, school } = help
  await payBeforeSchoolKnows(help, 522101)
  await see('课程已过期')
  // No tap or reload follows, so the page has to notice the new validity by itself.
  await school.holdNews(false)
  await gone('课程已过期')
})
