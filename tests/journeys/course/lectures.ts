/*
 * Exercises the lecture page and its list: booking or ordering a place, signing in and out at the
 * door, reading handouts, and posting questions, reviews and notes. The journeys act on the page
 * through `tap`, `fill` and `see`, while `school` changes the answers and reports the requests
 * that arrived. Counting those requests shows what the screen can't, such as a second sign-in or a
 * download counted too early. Time and connection are controlled as well, so those have to be set
 * before the step that depends on them.
 */
import type { Page } from 'playwright-core'
import { changeAnswers } from '../../browser/changeAnswers'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { beforeApp } from '../../browser/phone'
import { courseInfoPath } from '../../browser/steps/coursePage'
import { signIn } from '../../browser/steps/signIn'
import { playing } from '../../browser/steps/video'

const lecture = '/packages/course/views/faceCourse/faceCourse'
const lectures = '/packages/course/views/faceCourse/faceList/faceList'
const downloadCount = '/api-pro/school/course/material/updateDownNum'
const attendance = '/api-pro/school/member/lecture/signIn'
const firstHandout = (page: Page) => page.getByRole('button', { name: '查看' }).first()

journey('A guest signs in, books a free lecture and finds it among their own', async (help) => {
  const { page, open, tap, see, gone, at } = help
  // The address carries the word "undefined" as its product, which is text and not a missing
  // value. The lecture must still open and be bookable.
  await open(`${lecture}?id=11603&goodsId=undefined`)
  await tap('下载讲义')
  await tap(firstHandout(page))
  await see('您当前未购买该课程，请购买课程再查看讲义哦')
  await tap('关闭')

  await tap('立即预约')
  await signIn(help)
  await at(lecture)
  // Signing in leads back to the lecture but does not finish the booking, so the button is tapped
  // again.
  await tap('立即预约')
  await see('预约成功')
  await tap('关闭')
  await see('还未到签到时间')
  await see('发布笔记')

  await open(`${lectures}?action=1`)
  await see('我的面授')
  await see(/考前答疑会/)
  await gone(/广州站/)
})

journey(
  'A paid lecture is ordered in the shop, and without a product only asked about',
  async (help) => {
    const { page, signedIn, open, tap, see, gone, at, school } = help
    await signedIn()
    // No product is given in this address, so the booking button has to lead to customer service
    // and must not report a booking.
    await open(`${lecture}?id=11602`)
    await tap('立即预约')
    await see('咨询客服')
    await gone('预约成功')

    // The tap comes before the shop has sent the SKU.
    await school.order({ path: '/api-shop/front/product/detail', delay: 1500 })
    await open(lectures)
    await tap(page.getByRole('button', { name: '广州站' }))
    await tap('立即预约')
    await at('/packages/shop/pages/users/order_confirm/index')
    // The tap came while the product was still 1.5 seconds away. One pre-order shows that it was
    // neither lost nor repeated.
    expect(await school.requests('/api-shop/front/order/pre')).toHaveLength(1)
  },
)

journey(
  'A guest at the door signs in to a lecture, takes a new handout and signs out',
  async (help) => {
    const { page, open, tap, see, at, school } = help
    await changeAnswers(page, courseInfoPath, (name, value) =>
      name === 'productList' ? null : value,
    )
    await open(`${lecture}?id=11605`)
    await tap('立即签到')
    // The course can't be loaded from here until `reset`, which covers the return from signing in.
    // Attendance must work nevertheless.
    await school.order({ path: courseInfoPath, body: { code: 500 } })
    await signIn(help)
    await at(lecture)
    await tap('立即签到')
    await see('签到成功')
    await see('离场退签')

    // Two separate changes are in force: the refusal at the school and the route that alters
    // answers in this page. Lifting one leaves the other in place, so both are removed before the
    // handouts are read.
    await school.reset()
    await page.unroute(`**${courseInfoPath}**`)
    await tap('下载讲义')
    // The first attempt finds no document and must not be counted as a download. The second gets
    // the file, which brings the counter requests from 0 to 1.
    await school.order({ path: '/demo/documents', status: 404, times: 1 })
    await tap(firstHandout(page))
    await see('文件打开失败')
    expect(await school.requests(downloadCount)).toHaveLength(0)
    const saving = page.waitForEvent('download')
    await tap(firstHandout(page))
    expect((await saving).suggestedFilename()).toBe('模拟考场体验日：讲义.pdf')
    await expect.poll(() => school.requests(downloadCount)).toHaveLength(1)
    await tap('关闭')

    await tap('离场退签')
    await tap('退签')
    await see('已退签')
  },
)

journey(
  'A lecture without videos opens from the study tab, and a filmed one plays',
  async (help) => {
    const { page, signedIn, open, tap, at } = help
    await signedIn()
    await open('/views/study/study')
    await tap(page.getByRole('button', { name: /模拟考场体验日/ }))
    await at(lecture)
    await page.goBack()
    await tap(page.getByRole('button', { name: /名师面授讲座/ }))
    await playing(page)
  },
)

journey('Whoever owns a package reads the handouts of its lecture', async (help) => {
  const { page, signedIn, open, tap, see } = help
  await signedIn()
  // The query is part of the path so that only the package's own answer gains the lecture, and the
  // lecture's course information stays as the school sends it.
  await changeAnswers(page, `${courseInfoPath}?courseId=11501`, (name, value) =>
    name === 'courses' ? [{ courseId: 11602, courseName: '广州站' }] : value,
  )
  await open('/packages/me/views/myCourse/mealInfo/mealInfo?courseId=11501')
  await tap(page.locator('.course', { hasText: '广州站' }))
  await tap('查看讲义')
  await see('查看')
})

journey('A second tap on signing in does not sign out of the lecture', async (help) => {
  const { page, signedIn, open, tapTwice, see, school } = help
  await signedIn()
  await open(`${lecture}?id=11605`)
  await tapTwice('立即签到', 1200)
  // The second tap gets a question here, or nothing if the record has only just come.
  await see('离场退签')
  await page.request.get(beforeApp)
  // The button alone can't show whether the second tap was sent, so the requests for attendance
  // are counted.
  expect(await school.requests(attendance)).toHaveLength(1)
})

journey('A sign-in on another device is shown here after one tap', async (help) => {
  const { page, tap, see, anotherDevice, expectError } = help
  const other = await anotherDevice()
  // Both devices load the lecture before either signs in. This page therefore still offers 立即签到
  // after the other device has changed the record.
  for (const device of [help, other]) {
    await device.signedIn()
    await device.open(`${lecture}?id=11605`)
  }
  await see('立即签到')
  // The browser reports the failed request as an error, so it is announced before the connection
  // is cut.
  expectError(/ERR_INTERNET_DISCONNECTED/)
  await page.context().setOffline(true)
  await tap('立即签到')
  await see(/网络/)
  await page.context().setOffline(false)

  await other.tap('立即签到')
  await other.see('离场退签')
  // The record already exists by now, and this one tap has to end in the signed-in state instead
  // of an error.
  await tap('立即签到')
  await see('离场退签')
})

journey(
  'A member who comes early can sign in from the lecture’s start to its end',
  async (help) => {
    const { page, signedIn, open, see, school } = help
    // The clock has to be in place before the page opens, so that the page's timers run on it.
    await page.clock.install()
    await signedIn()
    // The lecture starts in 300 seconds and lasts one hour. Moving 301 seconds passes the start,
    // and another 3600 bring the total to 3901, just past the end at 3900. No reload happens in
    // between, so the page must follow the time by itself.
    const courseFacesale = { classdate: new Date(Date.now() + 300_000).toISOString(), classhour: 1 }
    const data = { courseId: 11605, courseName: '模拟考场体验日', useStatus: 2, courseFacesale }
    await school.order({ path: '/api-pro/school/course/info', body: { code: 200, data } })
    await open(`${lecture}?id=11605`)
    await see('还未到签到时间')
    await page.clock.fastForward(301_000)
    await see('立即签到')
    await page.clock.fastForward(3_600_000)
    await see('已结束')
  },
)

journey('Text typed at a lecture stays in its field until the school has it', async (help) => {
  const { page, signedIn, open, tap, see, fill, school } = help
  await signedIn()
  await open(`${lecture}?id=11601`)
  await tap('发布问题')
  await see('请输入你的问题')
  await fill('请输入问题…', '<b>要带安全帽吗</b>')
  await fill('请输入评价…', '场地很好')
  await tap('发布评价')
  await see('请选择评星')

  const refusal = { code: 500, msg: '提问太频繁' }
  await school.order({ path: '/api-pro/school/member/courseQuestion/add', body: refusal, times: 1 })
  await tap('发布问题')
  await see('提问太频繁')
  // The answer is held while the member types on. Once it arrives, the text that was sent leaves
  // the field, and the added 几点开始 stays.
  const letThrough = await hold(page, '/api-pro/school/member/courseQuestion/add')
  await tap('发布问题')
  await fill('请输入问题…', '<b>要带安全帽吗</b>几点开始')
  await letThrough()
  // The tags must appear as typed characters, which shows that the question is not rendered as
  // markup.
  await see('<b>要带安全帽吗</b>')
  expect(await page.getByPlaceholder('请输入问题…').inputValue()).toBe('几点开始')

  await tap(page.getByRole('radio', { name: '4星' }))
  await tap('发布评价')
  // The search is limited to the posted article, because the form has a 4星 of its own.
  await page.locator('article', { hasText: '场地很好' }).getByLabel('4星').waitFor()

  await fill('请输入笔记…', '水带连接顺序')
  await tap('难点笔记')
  await tap('发布笔记')
  await page.locator('article', { hasText: '水带连接顺序' }).getByText('难点笔记').waitFor()
  expect(await page.getByPlaceholder('请输入笔记…').inputValue()).toBe('')
})

journey(
  'A school without online payment sells no lecture, but gives free ones away',
  async (help) => {
    const { signedIn, open, tap, see } = help
    await signedIn('xianxia')
    // The priced lecture is refused for lack of online payment. The free one below, at the same
    // school, needs no payment and must still be booked.
    await open(`${lecture}?id=11602&goodsId=511602&orgDeptId=709`)
    await tap('立即预约')
    await see('该机构暂未开通线上支付服务')
    await open(`${lecture}?id=11603&orgDeptId=709`)
    await tap('立即预约')
    await see('预约成功')
  },
)
