/*
 * Lets sign-ins run out in different ways and checks what their members see. The journeys steer
 * the answers of the school or cut the network, bring the windows back, and then count the token
 * requests. The page must neither fall into a false state nor ask more often than needed.
 */
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'

const tokens = '/auth/oauth/token'
const template = '/api-pro/school/org/getHomeTemplate'

journey('A sign-in that has ended leaves its member on the home tab', async (help) => {
  const { open, at, tap, see, remember, school } = help
  const ended = { token: 'old', refresh_token: 'used', userInfo: { userId: 1001, orgDeptId: 697 } }
  await remember({ startFlag: true, orgDeptId: 697, lockOrgId: 697, curMajorId: 11, ...ended })
  // Requests for the member's own data are refused, whereas those for the home tab still succeed
  // and can fill it for a guest.
  await school.order({ path: '/api-pro/school/member/', status: 401 })
  await open()
  await see('登录已过期，请重新登录')
  // The tab waits until the sign-in is settled.
  await see('精品课程')
  await at('/views/homes/home/home')
  await tap('我的')
  await see('去登录')
})

journey('Two windows that return after a day renew the sign-in once', async (help) => {
  const { page, signedIn, anotherWindow, school } = help
  await signedIn()
  const other = await anotherWindow()
  for (const { open, see } of [help, other]) {
    await open()
    await see('近期直播')
  }
  await school.reset()
  // The delay keeps the first renewal under way while the second window returns. With a quick
  // answer the two might never overlap.
  await school.order({ path: tokens, delay: 300 })

  await Promise.all([comeBack(page, 23.5), comeBack(other.page, 23.5)])
  // Waits until both windows have loaded their home tab again. Counted earlier, a single token
  // request might only mean that the second window was still to come.
  await expect.poll(() => school.requests(template)).toHaveLength(2)
  expect(await school.requests(tokens)).toHaveLength(1)
})

journey('A return without a network leaves the page as it is', async (help) => {
  const { page, open, signedIn, see, expectError } = help
  await signedIn()
  await open('/packages/shop/pages/users/user_info/index')
  await see('点击修改密码')
  expectError(/Failed to load resource/)
  await page.route(/\/(auth|api-pro)\//, (route) => route.abort())
  let lost = 0
  page.on('requestfailed', (request) => (lost += Number(request.url().includes(tokens))))
  await comeBack(page)
  // The missing error text is judged only after two renewals have failed. Before that its absence
  // would say nothing.
  await expect.poll(() => lost).toBe(2)
  expect(await page.getByText('网络异常').count()).toBe(0)
  await see('点击修改密码')
})
