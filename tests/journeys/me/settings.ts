/*
 * Covers what a member does from the settings: signing out, cancelling the account, looking at the
 * devices, checking for a new version, switching messages off and reading the legal texts. Several
 * journeys first make the school or the network misbehave, then check that the page neither waits
 * in vain nor claims what has not happened. Requests are read from the school's record, to prove
 * that one was sent or that none was.
 */
import { passFor } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import { loginPage, signIn } from '../../browser/steps/signIn'

const me = '/views/me/me'
const settings = '/packages/me/pages/setting/setting'

journey('Signing out waits for nobody, and names the token that it ends', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  const path = '/auth/token/logout'
  await signedIn()
  // The answer is kept back for a minute, so the page has to show the member as signed out without
  // it.
  await school.order({ path, delay: 60_000 })
  await open(me)
  await see('黄金会员')
  await tap('设置')
  await tap('退出登录')
  await see('已退出登录')
  await at(me)
  await see('去登录')
  // A `y` above zero means that the link lies below the top edge of the window and has not been
  // scrolled out of sight.
  expect((await page.getByText('去登录').boundingBox())!.y).toBeGreaterThan(0)
  expect(await page.getByLabel('有待签署的协议').count()).toBe(0)
  // Polled because the page does not wait for this request. Its header must still hold the token,
  // although the page is already signed out.
  await expect
    .poll(async () => (await school.requests(path))[0]?.headers.authorization)
    .toMatch(/^Bearer [\w-]{36}$/)
})

journey('An account is cancelled only after a yes that the school accepts', async (help) => {
  const { open, tap, see, gone, at, signedIn, school } = help
  const path = '/api-shop/front/user/cancel'
  // Opens the question, answers it and waits until it has closed, so that the next call finds the
  // page uncovered.
  const answer = async (text: string) => {
    await tap('已清楚风险，确定继续')
    await tap(text)
    await gone('温馨提示')
  }
  await signedIn()
  await open(settings)
  await tap('注销账号')
  await answer('否')
  expect(await school.requests(path)).toEqual([])

  await school.order({ path, body: { code: 500 }, times: 1 })
  await answer('是')
  await see('请求失败')
  // The refusal was meant for one request, so this second yes succeeds. The sign-in below then
  // fails because the account is gone.
  await answer('是')
  await at(me)
  await tap('去登录')
  await signIn(help)
  await see('账号或密码不正确')
})

journey('The devices load after a sign-in, and mark the one in hand', async (help) => {
  const { page, open, tap, see, at } = help
  const devices = '/packages/me/pages/equipment/equipment'
  await open(devices)
  await at(loginPage)
  // One step back must reach the home page. Landing on the devices again would ask for the sign-in
  // once more and trap the guest.
  await page.goBack()
  await at('/views/homes/home/home')

  await open(devices)
  await signIn(help)
  await see('最多限制移动设备3/3')
  await see('(当前)')
  expect(await page.getByText('电脑网页版').count()).toBe(0)
  await tap('联系客服')
  await see('咨询客服')
})

journey('A known version is offered until the school withdraws it', async (help) => {
  const { page, open, tap, see, gone, school } = help
  const data = { update: true, versionCode: '360', wgtUrl: 'https://learn.example/360.wgt' }
  const path = '/api-pro/school/org/app/appVersion/checkUpdate'
  // Two checks are told of the version. The three requests at the end are these two and the one
  // that learns of the withdrawal.
  await school.order({ path, body: { code: 200, data }, times: 2 })
  await open()
  await see('发现新版本')
  await tap('关闭')
  await tap('我的')
  await tap('设置')

  await tap('版本更新')
  await see('发现新版本')
  await tap('关闭')
  await gone('发现新版本')
  await tap('版本更新')
  await page.getByLabel('有新版本').waitFor({ state: 'detached' })
  await tap('版本更新')
  await see('当前版本已经是最新的')
  expect(await school.requests(path)).toHaveLength(3)
})

journey('On Android the messages stay switched off', async ({ page, open, tap }) => {
  await passFor(page, 'Android')
  await open(settings)
  await tap(page.getByRole('switch', { checked: false }))
  await page.getByRole('switch', { checked: true }).waitFor()
  // Opening the page anew shows that the switch was stored and not merely held by the page.
  await open(settings)
  await page.getByRole('switch', { checked: true }).waitFor()
})

journey('A legal text says if the network is missing, and loads when it is back', async (help) => {
  const { page, open, tap, see } = help
  // The text lives in an iframe, where locators of the page do not look. `first()` is needed
  // because a name also matches longer headings, and several matches would be an error.
  const heading = (name: string) =>
    page.frameLocator('iframe').getByRole('heading', { name }).first()
  await open('/packages/me/pages/about/about')
  await tap('用户协议')
  await heading('一、协议的接受与修改').waitFor()
  await page.goBack()
  await see('当前版本')
  await page.context().setOffline(true)
  await tap('隐私政策')
  await see('重新加载')
  // Nobody taps 重新加载 after this: the text has to load by itself once the network is back.
  await page.context().setOffline(false)
  await heading('一、我们如何收集和使用您的个人信息').waitFor()
})
