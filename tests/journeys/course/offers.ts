/*
 * Follows the ways that lead to a course or a book: the list of free courses, the shop, a timed
 * activity, auditions and the course page of a report. The journeys check what a member sees and
 * also what leaves the page, such as the filter in a request, the query of the next address or the
 * link that is shared. Prepared answers and a controlled clock make prices, refusals and remaining
 * time predictable.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { courseInfoPath, coursePage } from '../../browser/steps/coursePage'

const views = '/packages/course/views'

journey('A free course counts as claimed only when the school says so', async (help) => {
  const { page, signedIn, open, tap, see, gone, school } = help
  const claim = '/api-pro/school/member/addFreeOrder'
  const button = page.getByRole('button', { name: '免费领取' }).first()
  await signedIn()
  // Code 200 with status 0 is a refusal, so the page must read the status before it marks the
  // course as claimed.
  await school.order({ path: claim, body: { code: 200, data: { status: 0 } }, times: 1 })
  await open(`${views}/freeCourses/freeCourses`)
  await tap(button)
  await see('领取失败！')
  await gone('已领取')

  const letThrough = await hold(page, claim)
  // With the answer held, the second click falls while the claim is still under way.
  await button.dblclick()
  await letThrough()
  await see('领课成功')
  // One request is the refused claim and one is from the double click, so its second click sent
  // nothing.
  expect(await school.requests(claim)).toHaveLength(2)
  // A fresh load shows that the mark now comes from the school and not from what the page
  // remembered.
  await open(`${views}/freeCourses/freeCourses`)
  await see('已领取')
})

journey(
  'A book is sold by the shop, and has a page with the picture of its description',
  async (help) => {
    const { page, signedIn, open, tap, see, at } = help
    await signedIn()
    await open(`${views}/bookCourse/bookListCourse/bookListCourse`)
    await tap(page.getByRole('button', { name: '历年真题详解' }))
    await at('/packages/shop/pages/goods_details/index')
    await see('立即购买')
    await open(`${views}/bookCourse/bookDetailCourse/bookDetailCourse?id=11402`)
    await see('图书介绍')
    const picture = page.locator('.rich-text img')
    // An image has a natural width of 0 until it has loaded, so a mere `img` element with a broken
    // address would not pass.
    await expect
      .poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth))
      .toBeGreaterThan(0)
  },
)

journey('The countdown of an activity follows the clock while the phone sleeps', async (help) => {
  const { page, open, tap, see, at, school } = help
  // The index gives the ids 11101 to 11103. The lowest discount is in the middle, so 7折起 can't
  // come from simply taking the first or last course. Its price is 7 × 111 = 777, and 5400 seconds
  // show as 1.5课时.
  const productList = [8.5, 7, 9].map((discount, courseId) => {
    return {
      courseId: 11101 + courseId,
      courseName: `${discount}折的课`,
      discount,
      totalTimes: 5400,
      discounTsalePrice: discount * 111,
    }
  })
  const data = { activityId: 1, downTime: '2030-01-02 01:01:01', productList }
  await school.order({ path: '/api2/activitytopics/info', body: { code: 200, data } })
  const left = async () => (await page.getByRole('timer').innerText()).replace(/\s/g, '')

  // From midnight on the 1st to 01:01:01 on the 2nd is one day, one hour, one minute and one
  // second, with the end read as +08:00 time.
  await page.clock.setFixedTime('2030-01-01T00:00:00+08:00')
  await open(`${views}/activeInfo/activeInfo?id=1`)
  await see('限时报名7折起')
  await see('1.5课时')
  await see(/777/)
  expect(await left()).toBe('01天01时01分01秒')
  // The time jumps by 25 hours at once, as it does for a sleeping phone. A countdown that merely
  // took off a second per tick would still show about a day.
  await page.clock.setFixedTime('2030-01-02T01:00:00+08:00')
  await expect.poll(left).toBe('00天00时01分01秒')
  // After the end the numbers disappear and only the units remain.
  await page.clock.setFixedTime('2030-01-03T00:00:00+08:00')
  await expect.poll(left).toBe('天时分秒')

  await tap(page.getByRole('button', { name: '7折的课' }))
  await at(coursePage)
  expect(page.url()).toContain('activityId=1&id=11102')
})

journey(
  'Auditions are filtered from their first page, and only by what was confirmed',
  async (help) => {
    const { page, signedIn, open, tap, see, gone, at, school } = help
    const chip = (name: string) => page.getByRole('radio', { name, exact: true })
    const tabs = page.getByRole('tab')
    await signedIn()
    await open(`${views}/activityAudition/activityAudition`)
    await see('12860人都在学的课程')

    await tap('筛选')
    await tap(chip('消防设施操作员'))
    await tap(chip('基础知识'))
    // Choosing another major must drop the subject chosen under the previous one. The request
    // therefore carries `majorId` 21 and no `subjectId`, and begins again at page 1.
    await tap(chip('健康管理师'))
    await tap('确定')
    await gone('设施操作精讲')
    expect(await tabs.nth(1).innerText()).toBe('健康管理师')
    // Opening the page has already asked for the list, so the latest request is the one to look
    // at.
    const asked = async () =>
      (await school.requests('/api-pro/school/course/audition/list')).at(-1)!
    await expect
      .poll(async () => (await asked()).query)
      .toMatchObject({ pageNum: '1', majorId: '21' })
    expect((await asked()).query).not.toHaveProperty('subjectId')

    // A reset that is closed without 确定 must change nothing, so the tab of the chosen major stays
    // selected.
    await tap('筛选')
    await tap('重置')
    await tap('关闭')
    expect(await tabs.nth(1).getAttribute('aria-selected')).toBe('true')

    await tap(tabs.first())
    await tap(page.getByRole('button', { name: '设施操作精讲' }))
    await at(coursePage)
    expect(page.url()).toContain('id=11102&isAudition=1')
    await expect.poll(() => school.requests('/api-pro/school/course/audition/add')).toHaveLength(1)
  },
)

journey(
  'The course page of a report switches classes, shares itself and leads on',
  async (help) => {
    const { page, signedIn, open, tap, see, at, school } = help
    const address = '/packages/exam/courseInfo/courseInfo'
    // The script runs before those of the page, so the page finds this `share` when it is used.
    // The link is left on `body`, where the journey can read it.
    await page.addInitScript(() => {
      navigator.share = async (link) => void (document.body.dataset.shared = link?.url)
    })
    await signedIn()
    await open(`${address}?id=11501`)
    await tap('分享')
    await tap('微信好友')
    expect(await page.locator('body').getAttribute('data-shared')).toBe(
      `https://learn.example/mobile${coursePage}?id=11501&goodsId=511501&spread=1001&orgDeptId=697`,
    )
    await tap('取消')

    await tap('目录')
    const second = page.getByRole('button', { name: '设施操作精讲' })
    // The class is refused once. It must not appear as chosen then, and the same tap has to work
    // the second time.
    await school.order({ path: courseInfoPath, body: { code: 500, msg: '课程已下架' }, times: 1 })
    await tap(second)
    await see('课程已下架')
    expect(await second.getAttribute('aria-pressed')).toBe('false')
    await tap(second)
    await tap('设施操作的知识框架')
    await at(coursePage)
    expect(page.url()).toContain('id=11102&moduleId=1110213')
  },
)
