/*
 * Journeys in which the school or the shop refuses or delays an answer, and the pages must not
 * present the gap as a fact: no lost place, no unstudied chapter, no course wrongly for sale. An
 * order with `times: 1` fails once and lets the retry succeed, while one without it lasts until
 * `school.reset()`.
 */
import { expect, journey } from '../../browser/journey'
import { coursePage } from '../../browser/steps/coursePage'
import { playPage, playsAt, recordsSent } from '../../browser/steps/lesson'

const logsPath = '/api-pro/school/member/videoLog/getLogByCourseId'
const body = { code: 500, msg: '服务繁忙' }

journey('Refused records are reported, and no chapter starts at 0 without them', async (help) => {
  const { signedIn, open, tap, see, page, school } = help
  await signedIn()
  await school.order({ path: logsPath, body, times: 1 })
  await open(`${coursePage}?id=11101&tabIndex=1`)
  await see('服务繁忙')
  // Only the first request for the records was refused, so the tap can still lead to the recorded
  // second, 45.
  await tap('基本概念与常用术语')
  await playsAt(page, 1110121, 45)
  // A single request for addresses shows that no video was started while the records were missing.
  expect(await school.requests('/api-pro/school/course/video/playUrls')).toHaveLength(1)
})

for (const [name, address] of [
  ['course page', `${coursePage}?id=11101&tabIndex=1`],
  ['play page', `${playPage}?id=11101`],
])
  journey(`A chapter that the ${name} plays without its record keeps its place`, async (help) => {
    const { signedIn, open, tap, see, page, school } = help
    await signedIn()
    await school.order({ path: logsPath, body })
    await open(address)
    await see('服务繁忙')
    await tap('基本概念与常用术语')
    // Without the records the chapter starts from its beginning, although the school knows the
    // place 45.
    await playsAt(page, 1110121, 3)
    await open('/')
    await school.reset()
    await open(`${playPage}?id=11101`)
    await playsAt(page, 1110121, 45)
    const [record] = await recordsSent(school, 1)
    // The seconds watched are counted, but the place sent is 45 and not the 3 reached without the
    // record.
    expect(record).toMatchObject({ moduleId: 1110121, playTime: 45 })
    expect(record!.countTimePlay).toBeGreaterThan(0)
    expect(record).not.toHaveProperty('missesPlace')
  })

journey('No chapter shows as unstudied while the records are loading', async (help) => {
  const { signedIn, open, see, page, school } = help
  await signedIn()
  await school.order({ path: logsPath, delay: 30_000 })
  await open(`${playPage}?id=11101`)
  await see('基本概念与常用术语')
  // `count()` does not wait, so the chapter has to be visible first, or 0 would prove nothing.
  expect(await page.getByText('未学', { exact: true }).count()).toBe(0)
})

journey('Without the shop a course shows neither as unsold nor as unreviewed', async (help) => {
  const { page, signedIn, open, tap, see, gone, school } = help
  await signedIn('xinren')
  await school.order({ path: '/api-shop/front/product/detail', body })
  await school.order({ path: '/api-shop/front/reply', body })
  await open(`${coursePage}?id=11101&tabIndex=7`)
  await see('加载失败')
  await gone('联系客服')
  // From here the shop answers again, and one tap on the footer's button must bring back both the
  // sale and the reviews.
  await school.reset()
  await tap(page.locator('footer').getByRole('button', { name: '重新加载' }))
  await see('立即报名')
  await see(/^好评\d/)
})

journey(
  'A course that another year’s version includes is not for sale while the versions are missing',
  async (help) => {
    const { signedIn, open, tap, see, school } = help
    await signedIn()
    const path = '/api-pro/school/course/selectReverseCourseRelevance'
    await school.order({ path, body, times: 1 })
    await open(`${playPage}?id=11107`)
    await see('服务繁忙')
    await tap('重新加载')
    // The retry finds the version that she owns, so the page offers the download instead of a
    // sale.
    await see('下载视频')
  },
)
