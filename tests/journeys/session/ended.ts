/*
 * Plays sign-ins that have ended, are forgotten by the shop, or compete with a token or key from a
 * link. The school refuses requests on order, and the journeys check that the member gets back to
 * where they were, keeps what they typed and is not led to the login page again and again. The
 * order of steps matters: holds, waits and changed answers are set before the page that triggers
 * them is opened.
 */
import { comeBack } from '../../browser/comeBack'
import { changeAnswers } from '../../browser/changeAnswers'
import { hold } from '../../browser/hold'
import { demoPassword } from '../../../demo/data/members'
import { expect, journey } from '../../browser/journey'
import { orderList } from '../../browser/steps/checkout'
import { playPage, playsAt } from '../../browser/steps/lesson'
import { loginPage, signIn } from '../../browser/steps/signIn'

const exam = '/packages/exam'
const tokens = '/auth/oauth/token'
/**
 * Put in place of the member's real tokens. The first is refused, and the second cannot renew it.
 */
const ended = { token: 'ended', refresh_token: 'ended' }

// Each row gives the journey's name, the page, the button that leads to the login page and a text
// that shows once the content has loaded. The last page offers loading again instead of signing
// in.
for (const [name, page, step, content] of [
  ['A question’s notes load', `${exam}/note/note`, '去登录', '关键词在题干最后一句，读完再选。'],
  [
    'Notes on lectures load',
    '/packages/course/views/videoNote/videoNote',
    '去登录',
    '先看框架图再做题，第二章占四成分值。',
  ],
  ['The history of coins loads', '/packages/me/views/studyCoin/his/his', '去登录', '学币充值'],
  ['Wrong answers load', `${exam}/error/error`, '重新加载', '做错2次'],
] as const)
  journey(`${name} once their member has signed in again`, async (help) => {
    const { open, tap, at, see, signedIn, expectError } = help
    expectError(/Failed to load resource.*401/)
    await signedIn('xiaoman', ended)
    // The page asks before anybody knows that the sign-in has ended.
    const tellEnd = await hold(help.page, '/auth/oauth/check_token')
    // Waiting starts before the page opens, or the refusal could already be over.
    const refused = help.page.waitForResponse((answer) => answer.status() === 401)
    await open(page)
    await refused
    // Released after the page has been refused, so the page learns of the end by its own request
    // and not from the check.
    await tellEnd()
    await tap(step)
    await signIn(help)
    await at(page)
    await see(content)
  })

journey('Going back from the login page does not lead there again', async (help) => {
  const { page, open, tap, at, see, signedIn, school } = help
  // Without a token for renewal, the refusal below leads straight to the login page.
  await signedIn('xiaoman', { refresh_token: null })
  await open(orderList)
  const sent = page.getByRole('tab', { name: '待收货' })
  // The list must have loaded with a good sign-in before the shop starts to refuse.
  await sent.waitFor()
  // Ordered without a limit, so the shop still refuses after the way back. The home page must come
  // up all the same.
  await school.order({ path: '/api-shop/front/', body: { code: 401 } })
  await tap(sent)
  await at(loginPage)
  await page.goBack()
  await at('/views/homes/home/home')
  await see('近期直播')
})

journey('A buyer pays although the shop has forgotten their sign-in', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn()
  await open(orderList)
  const forgotten = { code: 10105, msg: '用户不存在' }
  // With wholePath this touches the member's record alone, not the addresses below it, and just
  // once.
  await school.order({ path: '/api-shop/front/user', wholePath: true, body: forgotten, times: 1 })
  await tap(page.getByText('立即付款').first())
  // The app must have fetched a new sign-in by itself before the payment goes on.
  await expect.poll(async () => (await school.requests(tokens)).length).toBeGreaterThan(0)
  await tap('支付宝支付')
  await tap('完成支付')
  await see('支付成功')
})

journey('A member with two numbers keeps a form through a return', async (help) => {
  const { page, open, tap, at, fill } = help
  const profile = '/packages/shop/pages/users/user_info/index'
  // The sign-in now names another number than the member's record does. The app must not take the
  // difference for a change of member, which would empty the form.
  await changeAnswers(page, tokens, (name, value) => (name === 'user_id' ? 50_001 : value))
  await open('/views/me/me')
  await tap('去登录')
  await signIn(help)
  await at('/views/me/me')
  await tap('设置')
  await tap('手机号')
  await at(profile)
  await fill('昵称', '小满同学')
  await comeBack(page)
  // A fixed wait, because the form should stay as it is and there is no event to wait for.
  await page.waitForTimeout(1000)
  expect(await page.getByLabel('昵称').inputValue()).toBe('小满同学')
})

journey('An old message leaves its learner signed in', async ({ open, see, signedIn }) => {
  await signedIn()
  // The link names the member who is already signed in, so its dead token must not replace their
  // working one.
  await open('/views/me/me?token=ended&memberId=1001')
  await see('黄金会员')
})

journey('An old message does so on a bad line, after a reload', async (help) => {
  const { page, open, see, signedIn, school, expectError } = help
  expectError(/Failed to load resource.*401/)
  // Whoever came by a link cannot renew their sign-in.
  await signedIn('xiaoman', { refresh_token: null })
  // The check fails on each try, so the app cannot learn whether the link's token is good, neither
  // at first nor after the reload.
  await school.order({ path: '/auth/oauth/check_token', status: 502 })
  await open('/views/me/me?token=ended&memberId=1001')
  await page.reload()
  await see('黄金会员')
  await open(orderList)
  await see('立即付款')
})

journey('No link brings the account that the next sign-in binds', async (help) => {
  const { open, at, school } = help
  await open(`${loginPage}?authKey=stranger`)
  await signIn(help)
  await at('/views/homes/home/home')
  // The key from the address must not reach the sign-in, or the member would be bound to a
  // stranger's account.
  expect((await school.requests(tokens))[0]!.query.key).toBe('')
})

journey('A new WeChat account that wants no phone number waits on the login page', async (help) => {
  const { page, open, tap, at, school } = help
  await open('/packages/shop/pages/users/wechat_login/index')
  await tap('微信一键登录')
  await page.getByRole('button', { name: '同意', exact: true }).tap()
  await tap('取消')
  await at(loginPage)
  await tap('使用账号密码登录')
  await signIn(help)
  await at('/views/homes/home/home')
  // Here the key comes from the app's own WeChat sign-in, so the password sign-in that follows has
  // to carry it. It is the last call for a token.
  expect((await school.requests(tokens)).at(-1)!.query.key).toBeTruthy()
})

journey('A lesson opened by a link plays although the member’s record is late', async (help) => {
  const { page, open } = help
  const grant = { client_id: 'tavmo_app', grant_type: 'password', userName: 'xiaoman' }
  const query = new URLSearchParams({ ...grant, password: demoPassword })
  // Fetches a token straight from the school, outside the app, so that the app itself starts
  // without a sign-in.
  const answer = await page.request.get(`${tokens}?${query}`, { headers: { orgid: '697' } })
  const { access_token: token } = await answer.json()

  const late = [/front\/user(\?|$)/, /course\/info/]
  const asked = late.map((address) => page.waitForRequest(address))
  const [sendRecord, sendCourse] = [await hold(page, late[0]!), await hold(page, late[1]!)]
  await open(`${playPage}?id=11101&memberId=1001&token=${token}`)
  // Both requests are under way before either is let through, so the page cannot have had one of
  // the answers earlier.
  await Promise.all(asked)
  await sendRecord()
  await sendCourse()
  await playsAt(page, 1110121, 45)
})
