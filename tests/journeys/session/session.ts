/*
 * Drives the app through the life of a sign-in: taking it from a link, renewing it after an
 * absence, losing it, and keeping the school that a link has named. The journeys prepare a state,
 * act as a learner would, and then judge by the page and by the requests that the school received.
 * Those requests pile up as a journey goes on, so school.reset() marks the point from which a
 * later check counts.
 */
import { comeBack } from '../../browser/comeBack'
import { passFor } from '../../browser/devices'
import { hold, nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { loginPage } from '../../browser/steps/signIn'

const home = '/api-pro/school/org/getHomeTemplate'
const share = '/api-shop/front/share'
const tokens = '/auth/oauth/token'

const catalogue = '/packages/home/pages/courses/courses'
const courseList = '/api-pro/school/course/list'

journey('A link signs a member in, and nobody can pass its token on', async (help) => {
  const { page, open, remember, signedIn, school } = help
  // Gives undefined while no request for the path has arrived, so callers poll it or read it with
  // optional chaining.
  const lastCall = async (path: string) => (await school.requests(path)).at(-1)
  await signedIn()
  await open()
  await expect.poll(() => lastCall(share)).toBeDefined()
  const { authorization } = (await lastCall(share))!.headers

  // Another phone, on which a different member has signed in before.
  await remember({ startFlag: true, token: 'other', refresh_token: 'r', userInfo: { userId: 9 } })
  // The first opening already sent a share request with this very authorization. Without the
  // reset, the last check of this link would pass before the link had done anything.
  await school.reset()
  await passFor(page, 'WeChat')
  const link = `/?token=${authorization!.replace('Bearer ', '')}&memberId=1001&curMajorId=12`
  await open(link)
  // On an iPhone, WeChat shares the address of the last load.
  const loaded = () => page.evaluate(() => performance.getEntriesByType('navigation')[0]!.name)
  // The navigation entry keeps the address with which the document was loaded, even if a script
  // rewrites the address bar. It loses the token only through a second load, which the check of
  // page.url() alone would not prove.
  await expect.poll(loaded).not.toContain('token')
  expect(page.url()).not.toContain('token')
  await expect.poll(async () => (await lastCall(home))?.query.specialtyId).toBe('12')
  await expect.poll(async () => (await lastCall(share))?.headers.authorization).toBe(authorization)

  // The second load gets lost, and the learner opens another link.
  await page.route(/\/mobile\/$/, (route) => route.fulfill({ status: 204 }))
  // The wait starts before the navigation, because the second load can begin as soon as the first
  // document runs. Its 204 answer leaves the browser on the document it already has.
  const secondLoad = page.waitForRequest(/\/mobile\/$/)
  await page.goto(`/mobile${link}`, { waitUntil: 'commit' })
  await secondLoad
  // Major 13 has to win over the 12 that the interrupted link carried.
  await open('/?curMajorId=13')
  await expect.poll(async () => (await lastCall(home))?.query.specialtyId).toBe('13')
})

journey('After a day away the sign-in is renewed before the page asks again', async (help) => {
  const { page, open, see, signedIn, school } = help
  await signedIn()
  await open()
  await see('近期直播')
  await school.reset()

  await comeBack(page, 23.5)
  await expect.poll(() => school.requests(home)).not.toHaveLength(0)
  // One list with calls to different paths keeps their order, so the positions of the renewal and
  // of the home request can be compared.
  const calls = await school.requests('/')
  const renewal = calls.findIndex(({ path }) => path === tokens)
  expect(renewal).toBeGreaterThanOrEqual(0)
  expect(calls.findIndex(({ path }) => path === home)).toBeGreaterThan(renewal)
  // Calls without the header drop out. An old token used beside the new one would make the set two
  // large.
  const used = calls
    .slice(renewal)
    .map(({ headers }) => headers.authorization?.replace('Bearer ', ''))
  expect(new Set(used.filter(Boolean)).size).toBe(1)
})

journey('A learner who cancels the sign-in is not asked again without a tap', async (help) => {
  const { page, open, at, tap, school } = help
  await school.order({ path: courseList, status: 401 })
  await open(catalogue)
  await at(loginPage)
  await school.reset()
  // The reset has also dropped the first refusal, so the list must be told again to answer 401.
  await school.order({ path: courseList, status: 401 })
  await page.goBack()
  await at(catalogue)
  await expect.poll(() => school.requests(courseList)).toHaveLength(1)
  await tap('精选课堂')
  await at(loginPage)
})

journey('A school opened by a link stays until the app is opened again', async (help) => {
  const { page, open, tap, school } = help
  const isIn = (id: string) =>
    expect.poll(async () => (await school.requests(home)).at(-1)?.query.orgDeptId).toBe(id)
  await open('/?orgDeptId=702')
  await isIn('702')
  await tap('学习')
  await comeBack(page)
  await page.reload()
  // Without this, the home request from before the reload would satisfy the check for 702.
  await school.reset()
  await tap('首页')
  await isIn('702')
  await open()
  await isIn('697')
})

journey(
  'A sign-in that the school does not know ends, and does not show as a missing network',
  async (help) => {
    const { open, at, tap, signedIn } = help
    await signedIn('xiaoman', { token: 'unknown', refresh_token: 'unknown' })
    await open('/packages/shop/pages/users/user_info/index')
    await tap('去登录')
    await at(loginPage)
  },
)

journey(
  'If the sign-in ends before a friend’s group shows, the group waits for a tap',
  async (help) => {
    const { page, open, at, tap, signedIn } = help
    await signedIn('xiaoman', { token: 'unknown', refresh_token: 'unknown' })
    const letThrough = await hold(page, /goods_combination_status[^?]*\.(js|vue)/)
    // The listening starts before the page opens, and the opening is not awaited yet: the page's
    // script is still held back, and the refusal has to arrive first.
    const refused = nextAnswer(page, /oauth\/token/)
    const opening = open('/packages/shop/pages/activity/goods_combination_status/index?id=1')
    await refused
    await letThrough()
    await opening
    await tap('去登录')
    await at(loginPage)
  },
)
