/*
 * Checks what a learner sees when an answer is lost, refused or malformed, and that one tap
 * recovers from it. Lost answers are made in the browser by aborting routes, while refusals and
 * odd records are ordered from the school. Journeys that cause console errors declare them first,
 * before anything fails. Recovery means lifting the obstacle and then tapping the retry button.
 */
import { expect, journey } from '../../browser/journey'

const news = '/packages/home/pages/news/news'
const article = '/packages/home/pages/newsDetail/newsDetail'
const newsCall = '**/getOrgNews*'
const failureScreen = '网络异常，请检查好网络再加载试试'
const lostNetwork = '网络异常请重试！'

journey(
  'Retrying without a network stays in the app, and with a network on the page',
  async (help) => {
    const { page, open, see, tap, at, expectError } = help
    expectError(/Failed to load resource/)
    // Aborting one call makes it fail while the browser still counts as online; the offline state
    // comes later as a separate case.
    await page.route(newsCall, (route) => route.abort())
    await open(news)
    await see(failureScreen)
    const again = page.getByRole('alert').getByRole('button', { name: '重新加载' })

    await page.context().setOffline(true)
    await tap(again)
    await see(lostNetwork)
    await see('去看离线视频')

    // Both obstacles have to go before the tap, or the retry would fail again.
    await page.context().setOffline(false)
    await page.unroute(newsCall)
    await tap(again)
    await see(/\d+阅读/)
    await at(news)
  },
)

/** A page, its list, and what it asks for besides. */
const besideLists = [
  ['shop/pages/users/user_integral/index', 'front/integral/list', 'front/integral/summary'],
  ['shop/pages/users/order_list/index', 'front/order/list', 'front/order/counts'],
  ['shop/pages/activity/goods_combination/index', 'combination/list', 'combination/header'],
  ['me/views/myCourse/myCourse', 'member/getMyCourse', 'videoLog/statistics'],
  ['home/pages/examination/examination?tab=1', 'news/list', 'selectDictDataByType'],
] as const

journey('After a lost network, one tap brings a list and what is beside it', async (help) => {
  const { page, open, see, gone, tap, signedIn, expectError } = help
  expectError(/Failed to load resource/)
  await signedIn()
  for (const [address, list, beside] of besideLists) {
    // Compares the path without its query. The function is kept in a variable because unroute
    // needs the same reference to remove the route.
    const isAsked = ({ pathname }: URL) => pathname.endsWith(list) || pathname.endsWith(beside)
    await page.route(isAsked, (route) => route.abort())
    await open(`/packages/${address}`)
    await see(failureScreen)
    await page.unroute(isAsked)

    // The wait starts before the tap, since an answer that came in between would be missed.
    const answered = page.waitForResponse((answer) => answer.url().includes(beside))
    await tap(page.getByRole('alert').getByRole('button', { name: '重新加载' }))
    await answered
    await gone(failureScreen)
    await gone('--')
  }
})

journey('A lost network does not cover any rows: its notice is below them', async (help) => {
  const { page, open, see, tap, at, expectError } = help
  expectError(/Failed to load resource/)
  await open(news)
  await tap(page.getByText(/\d+阅读/).first())
  await at(article)
  // Set up after the list was loaded and the article opened, so that the rows exist and just the
  // request on coming back fails.
  await page.route(newsCall, (route) => route.abort())
  await page.goBack()
  const toast = page.getByRole('alert').filter({ hasText: lostNetwork })
  // Measured from the top of the window, so a notice above 600 pixels would fail here.
  expect((await toast.boundingBox())!.y).toBeGreaterThan(600)
  await see(/\d+阅读/)
  expect(await page.getByText(failureScreen).count()).toBe(0)
})

journey('A refusal is reported once, with its reason', async ({ page, open, see, school }) => {
  const body = { code: 500, msg: '资讯已下线' }
  await school.order({ path: '/api-pro/school/org/news/getNews', body })
  await open(`${article}?newsId=1&title=报名通知`)
  await see('加载失败')
  // The reason must appear exactly once; a notice plus the same words on the page would make two.
  expect(await page.getByText(body.msg).count()).toBe(1)
  // The title comes from the address, so it survives the refused answer.
  expect(await page.title()).toMatch(/^报名通知/)
})

journey('A page that throws says so, and restarts on a tap', async (help) => {
  const { open, see, tap, school, expectError } = help
  expectError(/could not be drawn/)
  // The page expects a record, and gets a list.
  const body = { code: 200, data: { data: ['gone'] } }
  // The bad record is served once, so the restart gets the usual answer.
  await school.order({ path: '/consume2/member/getOrgNews', body, times: 1 })
  await open(news)
  await see('页面出错了，请重试')
  await tap('重新加载')
  await see(/\d+阅读/)
})

journey('A subject can be chosen though the opened ones are refused', async (help) => {
  const { open, signedIn, tap, school } = help
  await signedIn()
  await school.order({ path: '/api-pro/school/member/getMySubject', body: { code: 500 } })
  await open('/packages/course/views/majors/selectSubject/selectSubject?commonly=1')
  await tap('设施操作')
})

journey('The choice of major requests the school again after its answer was lost', async (help) => {
  const { page, open, see, tap, expectError } = help
  expectError(/Failed to load resource/)
  await page.route('**/getOrgInfo*', (route) => route.abort())
  await open('/packages/course/views/majors/newMajors')
  await see('加载失败')
  // Until here each request for the school is aborted, so the major can appear only if the tap
  // asks again.
  await page.unroute('**/getOrgInfo*')
  await tap('重新加载')
  await see('一级消防工程师')
})
