/*
 * Signs learners in by password, SMS code and WeChat, and covers what surrounds that: consent, a
 * forgotten password, the choice of a school and a limit on devices. Many journeys open a page
 * that needs a member, land on the login page and must end on the page that asked. The recorded
 * token requests show whether a sign-in was sent, and for which school. Held, delayed or refused
 * answers put the app into the moments in which a tap comes before it knows enough.
 */
import type { Page } from 'playwright-core'
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { loginPage, signIn } from '../../browser/steps/signIn'
import { schoolWithId } from '../../../demo/data/schools'
import { demoPassword, smsCode } from '../../../demo/data/members'

const home = '/views/homes/home/home'
const profile = '/packages/shop/pages/users/user_info/index'
const majors = '/packages/course/views/majors/newMajors'
const tokens = '/auth/oauth/token'
const organisation = '/api-pro/school/org/getOrgInfo'

const account = '请输入账号/手机号'
const password = '请输入密码'
const phone = '输入手机号码'
const code = '请输入验证码'

/**
 * A field's value is not part of the page's text, so it is read from the input, and polled because
 * the member's record arrives after the page.
 */
const expectName = (page: Page, name: string) =>
  expect.poll(() => page.getByLabel('昵称').inputValue()).toBe(name)

journey('Signing in by password leads back to the page that asked', async (help) => {
  const { page, open, at, fill, tap, see, gone, school } = help
  await open(profile)
  await at(loginPage)
  // The spaces are deliberate: the token request below must carry the bare name xiaoman.
  await fill(account, ' xiaoman ')
  await fill(password, 'Wrong2027')
  await tap('立即登录')
  await see('同意并登录')
  // The question of consent comes first; until it is answered, no token request may go out.
  expect(await school.requests(tokens)).toEqual([])
  await tap('同意并登录')
  await see('账号或密码不正确')
  await gone('账号或密码不正确')
  expect(await page.getByPlaceholder(password).inputValue()).toBe('')

  // The keyboard's own key submits the form.
  await fill(password, demoPassword)
  // No second consent is tapped here: the one given for the refused try still counts.
  await page.keyboard.press('Enter')
  await at(profile)
  await expectName(page, '林小满')
  // The wrong password has sent a token request too, so the successful one is the last.
  const { query } = (await school.requests(tokens)).at(-1)!
  expect(query).toMatchObject({ grant_type: 'password', userName: 'xiaoman', loginType: '2' })
})

journey('A new learner signs in by SMS; one countdown holds further codes back', async (help) => {
  const { page, open, at, fill, tap, see, school } = help
  await open(profile)
  await tap('使用手机号快捷登录/注册')
  await tap('发送验证码')
  await see('请填写手机号码')
  await fill(phone, '13700001111')
  await tap('发送验证码')
  // Matches 50s to 59s, the running countdown in place of the button's label. Tapping it must not
  // send a second code, and the tap without a number must not have sent one either, hence exactly
  // one request.
  await tap(/^5\ds$/)
  expect(await school.requests('/api-pro/common/sendCode')).toHaveLength(1)

  await fill(code, smsCode)
  await tap('登录或注册')
  await tap('同意并登录')
  await at(profile)
  // The name of the new member ends in the last four digits of the phone number 13700001111.
  await expectName(page, '学员1111')
})

journey('A member of several schools chooses one before the sign-in is sent', async (help) => {
  const { page, open, at, fill, tap, see, school } = help
  // Holding back the answer about the account's schools makes sure that the sign-in is tapped
  // before the app can know there are several.
  const letThrough = await hold(page, '/api-pro/school/org/getOrgInfoByMemberAccount')
  await open(profile)
  await fill(password, demoPassword)
  // The tap comes straight from the account field, before the app knows anything about the account.
  await fill(account, 'liangxiao')
  await tap('同意用户协议和隐私政策')
  await tap('立即登录')
  await letThrough()
  await see('请选择分校')
  expect(await school.requests(tokens)).toHaveLength(0)

  await tap(page.getByRole('button', { name: '请选择分校' }))
  await tap(schoolWithId(705).company)
  await tap('立即登录')
  await at(profile)
  expect((await school.requests(tokens))[0]!.headers.orgid).toBe('705')

  // The build's own school only takes over at the next start.
  await school.reset()
  await comeBack(page)
  // Index 0 rather than the last request: the very first one after the return already has to name
  // 705.
  await expect
    .poll(async () => (await school.requests(organisation))[0]?.query.orgDeptId)
    .toBe('705')
  await expectName(page, '何两校')
})

journey('A forgotten password is replaced', async ({ open, at, fill, tap, see }) => {
  await open(profile)
  await tap('忘记密码?')
  await fill('请输入手机号', '13800138003')
  await tap('下一步')
  await see('请联系管理员修改密码')

  await fill('请输入手机号', '13800138000')
  await tap('下一步')
  await see('设置新密码')
  // A learner who goes back finds the form again, even while the code is being sent.
  await tap('返回')
  await tap('使用账号密码登录')
  await tap('忘记密码?')
  // The number is not typed again, so the form must have kept 13800138000 from the first visit.
  await tap('下一步')
  await see('设置新密码')
  await fill(code, smsCode)
  const newPassword = '请设置新的密码(8-20位英文(大小写)+数字)'
  // Eight characters with a digit, but no capital letter, so the form refuses it. Abcdefg1 differs
  // in just that capital and passes.
  await fill(newPassword, 'abcdefg1')
  await tap('提交')
  await see('输入密码必须包含大小写和数字')
  await fill(newPassword, 'Abcdefg1')
  await tap('提交')
  await see('账号密码登录')

  await fill(account, 'xiaoman')
  await fill(password, 'Abcdefg1')
  await tap('立即登录')
  await tap('同意并登录')
  await at(profile)
})

journey('A member with too many devices is led to the customer service', async (help) => {
  const { page, open, fill, tap, see, gone } = help
  await open(profile)
  await tap('使用手机号快捷登录/注册')
  await fill(phone, '13800138004')
  await fill(code, smsCode)
  await tap('登录或注册')
  await tap('同意并登录')
  await see('登录设备已达上限')
  // The link to the customer service is missing from the SMS form; it shows up after the change to
  // the password form.
  await gone('联系客服')
  await tap('使用账号密码登录')
  await tap('联系客服')
  await see('添加客服领取更多资料')
  await page.goBack()
  // The notice concerns the account that was refused, so typing another one has to remove it.
  await fill(account, 'xiaoman')
  await gone(/移动登陆设备已达到上限/)
})

journey('Typing an account does not move the phone to another school', async (help) => {
  const { page, open, at, fill, tap, see, school } = help
  const check = '/api-pro/school/org/getOrgInfoByMemberAccount'
  await open('/views/me/me')
  await tap('去登录')
  await fill(account, 'xianxia')
  await fill(password, demoPassword)
  // The check for the other school's account must have reached the school before the page is left,
  // otherwise nothing could have moved the phone.
  await expect.poll(() => school.requests(check)).toHaveLength(1)
  await comeBack(page)
  await tap('关闭')
  await tap('去登录')
  // A check without an answer does not delay the sign-in either.
  await school.order({ path: check, delay: 60_000 })
  await signIn(help, 'xiaoman')
  await at('/views/me/me')
  await see('黄金会员')
  expect((await school.requests(tokens))[0]!.headers.orgid).toBe('697')
  await tap('学习')
  // Requests without a school contribute nothing to the list, since an empty array vanishes in
  // flatMap. The set then reduces the rest to the distinct schools, which must be 697 alone.
  const schools = async () =>
    (await school.requests('/api-pro/school/member')).flatMap(({ query }) => query.orgDeptId ?? [])
  await expect.poll(async () => [...new Set(await schools())]).toEqual(['697'])
})

journey('A member of another school is told why a new start asks for a sign-in', async (help) => {
  const { open, see, signedIn } = help
  await signedIn('xianxia')
  await open('/views/me/me')
  await see('您是其他网校的学员，每次打开应用都需重新登录')
  await see('去登录')
})

journey('The login page closes even if a major has to be chosen above it', async (help) => {
  const { page, open, at, fill, tap } = help
  await open(`${loginPage}?orgDeptId=707`)
  await at(majors)
  await page.goBack()
  await at(loginPage)
  await tap('使用手机号快捷登录/注册')
  await fill(phone, '13700001111')
  await fill(code, smsCode)
  await tap('登录或注册')
  await tap('同意并登录')
  await at(majors)
  // The attribute holds the path without its leading slash. Waiting for detached, not hidden,
  // matters: a login page that merely lies covered beneath the majors would still come back on the
  // way out.
  await page.locator(`[data-page="${loginPage.slice(1)}"]`).waitFor({ state: 'detached' })
})

journey('A new WeChat account is bound to a member, and known from then on', async (help) => {
  const { page, open, at, tap, see, gone } = help
  const answerWeChat = (answer: string) => page.getByRole('button', { name: answer }).tap()
  await open(profile)
  await tap('微信一键登录')
  await tap('同意并登录')
  await gone('同意并登录')
  await answerWeChat('拒绝')
  await see('登录失败')
  await gone('登录失败')

  // Consent was given before the refusal in WeChat, so this try goes on without the question.
  await tap('微信一键登录')
  await answerWeChat('同意')
  // The fields of the popup have the same placeholders as the login form, so the search is
  // confined to the dialog.
  const popup = page.getByRole('dialog').filter({ hasText: '绑定已有账号' })
  await popup.getByPlaceholder(account).fill('xiaoman')
  await popup.getByPlaceholder(password).fill(demoPassword)
  await tap('确定')
  await at(profile)
  await expectName(page, '林小满')

  await tap('退出登录')
  await tap('确定')
  await at(home)
  await open(profile)
  // Ticked before the tap, so no question comes in between. This time WeChat's answer leads
  // straight to the profile, without the popup that binds an account.
  await tap('同意用户协议和隐私政策')
  await tap('微信一键登录')
  await answerWeChat('同意')
  await at(profile)
  await expectName(page, '林小满')
})

journey('A member whose record fails to load sees a message, and can retry', async (help) => {
  const { open, at, fill, tap, see, gone, school } = help
  await open(profile)
  await fill(account, 'xiaoman')
  await fill(password, demoPassword)
  // The failure sits in the body's code and happens once. The token has been granted by then, and
  // just the member's record is missing, so the next tap on the same filled form gets through.
  await school.order({
    path: '/api-shop/front/user',
    times: 1,
    body: { code: 500, msg: '稍后再试' },
  })
  await tap('立即登录')
  await tap('同意并登录')
  await see('稍后再试')
  await gone('稍后再试')
  await tap('立即登录')
  await at(profile)
})
