/*
 * Walks through signing up by an invitation, and through binding WeChat to an account, against a
 * school whose answers a journey can lose or replace. A shared helper types the phone number and
 * the code; after that, a journey looks at what the person sees and often at the query of the
 * token request. Alerts are heard through a function that is set up before the page opens.
 */
import { passFor } from '../../browser/devices'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import type { Phone } from '../../browser/phone'
import { peopleList } from '../../browser/steps/promoter'
import {
  allowClipboard,
  clipboardOf,
  hearAlerts,
  startOpenBuild,
  webPages,
} from '../../browser/steps/webPages'

const token = '/auth/oauth/token'
const sendCode = '/api-pro/common/sendCode'
const signUp = '使用手机号快捷登录/注册'

/**
 * The number is typed with a country code and spaces, so the page has to cope with that form. An
 * empty string for the code stays empty, as the default only replaces undefined.
 */
async function fillIn({ fill }: Phone, code = '202727') {
  await fill('请输入您的手机号码', '+86 139 0013 9000')
  await fill('请输入验证码', code)
}

journey('An invited stranger signs up, and the app opens their school', async (help) => {
  const { page, tap, tapTwice, see, school, expectError } = help
  await passFor(page, 'Android')
  await allowClipboard(page)
  const address = `${webPages}/register.html?orgDeptId=702&inviteeId=1001`
  const scripts = /register.*\.[jt]s/
  // The first load loses the page's script, which also logs the error that is expected below.
  await page.route(scripts, (route) => route.abort())
  expectError(/Failed to load resource/)
  await page.goto(address)
  await page.unroute(scripts)
  // From here the script is requested but held back, so that the form can be used before any of it
  // runs.
  const letThrough = await hold(page, scripts)
  // The wait starts together with the tap, because a request that is sent at once would otherwise
  // be missed.
  await Promise.all([page.waitForRequest(scripts), tap(signUp)])
  await fillIn(help)
  await tap(signUp)
  // The number and the code were typed before this and are not typed again, so the page has to
  // keep them when its script arrives.
  await letThrough()
  await expect.poll(() => page.title()).toBe('晴麦职业学堂')
  expect(page.url()).toContain(address)
  await tap('发送验证码')
  // Matches 50s to 59s, so the countdown may already have run for some seconds.
  await see(/^5\ds$/)
  await tapTwice(signUp, 350)
  await tap('立即下载')
  await page.waitForURL('**/demo/pages/package')
  expect(await clipboardOf(page)).toBe('{"orgDeptId":"702","inviteeId":"1001"}')
  // The list must have exactly one entry, as toMatchObject also compares the length of arrays. The
  // early tap and the double tap may therefore not lead to a second request.
  expect(await school.requests(token)).toMatchObject([
    { headers: { orgid: '702' }, query: { lockOrgId: '702', ownerUserId: '1001' } },
  ])

  await startOpenBuild(help)
  await see('首页')
  const asked = () => school.requests('/api-pro/school/org/getHomeTemplate')
  // Looks at the latest request and polls, because the app may not have asked yet, or may first
  // have asked for another school.
  await expect.poll(async () => (await asked()).at(-1)?.query.orgDeptId).toBe('702')
})

journey('Anyone who joins by an invitation is listed among the inviter’s people', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await page.goto(`${webPages}/register.html?orgDeptId=697&inviteeId=1001`)
  await fillIn(help)
  await tap(signUp)
  await see('立即下载')

  await signedIn()
  await open(peopleList)
  // The name ends in the last four digits of the number that fillIn types.
  await see('学员9000')
  await see('一级(27)')
})

journey('Signing up says what went wrong, and can be tried again', async (help) => {
  const { page, tap, fill, see, school } = help
  const nextAlert = hearAlerts(page)
  const alertAfter = (target: string) => tap(target).then(nextAlert)
  // The lone % is not a valid escape, and decodeURIComponent throws on such text. The page has to
  // work all the same.
  await page.goto(`${webPages}/register.html?userId=55&note=100%`)
  expect(await alertAfter('发送验证码')).toBe('请输入手机号')
  // Ten digits, one short of a mobile number.
  await fill('请输入您的手机号码', '1390013900')
  expect(await alertAfter(signUp)).toBe('手机号格式不正确')
  await fillIn(help, '')
  expect(await alertAfter(signUp)).toBe('请输入验证码')

  // The loss is limited to one request, so the same tap succeeds the second time.
  await school.order({ path: sendCode, lose: true, times: 1 })
  expect(await alertAfter('发送验证码')).toBe('网络异常请重试！')
  await tap('发送验证码')
  await see(/^5\ds$/)
  await fillIn(help, '1')
  expect(await alertAfter(signUp)).toBe('验证码不正确')
  await fillIn(help)
  await school.order({ path: token, status: 502, times: 1 })
  expect(await alertAfter(signUp)).toBe('注册失败，请稍后再试！')
  await tap(signUp)
  await see('长按识别二维码进入小程序')
  // The address names no school and gives the inviter as userId, so the request carries school 200
  // and owner 55. Only the last request counts, as failed attempts came before it.
  expect((await school.requests(token)).at(-1)?.query).toMatchObject({
    orgDeptId: '200',
    ownerUserId: '55',
  })
})

journey('Anyone who signs up inside WeChat is sent on to the browser', async (help) => {
  const { page, tap, see } = help
  await passFor(page, 'WeChat')
  await page.goto(`${webPages}/register.html?orgDeptId=702&inviteeId=1001`)
  await fillIn(help)
  await tap(signUp)
  await tap('立即下载')
  await page.waitForURL('**/download.html?orgDeptId=702&iswx=1')
  await see('选择“在浏览器中打开”')
})

journey('A scanned code binds WeChat to an account', async ({ page, tap, fill, see, school }) => {
  const nextAlert = hearAlerts(page)
  const bind = () => tap('登录并绑定')
  await page.goto('/api-pro/common/wx/index?orgId=697')
  await see('Veldan教育')
  // This stays in the form for the code. The other form still asks for an account, and the text is
  // back after switching there and back.
  await fill('请输入您的手机号码', '138')
  await tap('密码登录')
  expect(await bind().then(nextAlert)).toBe('请输入账号')
  await fill('请输入账号', '+86 138 0013 8000')
  expect(await bind().then(nextAlert)).toBe('请输入密码')
  await tap('验证码登录')
  expect(await page.getByPlaceholder('请输入您的手机号码').inputValue()).toBe('138')
  await tap('密码登录')
  await fill('请输入密码', 'Learn2027 ')
  await school.order({ path: token, status: 502, times: 1 })
  expect(await bind().then(nextAlert)).toBe('登录失败，请稍后再试！')
  await bind()
  await see('长按识别二维码关注公众号')

  // The journey opened an address with only orgId, so both values come from the address it was
  // sent on to. The token request must carry the same key.
  const { key, qrcode } = Object.fromEntries(new URL(page.url()).searchParams)
  expect(await page.getByAltText('公众号二维码').getAttribute('src')).toBe(qrcode)
  expect((await school.requests(token)).at(-1)?.query).toMatchObject({
    grant_type: 'password',
    loginType: '2',
    tokenType: '1',
    key,
  })
})
