/*
 * Takes a member through the changes to their own account: name and picture, signing out, phone
 * number and password. Many steps are made to fail once, by an ordered answer or a held request,
 * to see that the form stays usable and nothing is sent twice. The codes sent by text message all
 * come from the demo's smsCode.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { pick } from '../../browser/pick'
import { smsCode } from '../../../demo/data/members'
import { loginPage } from '../../browser/steps/signIn'

const home = '/views/homes/home/home'
const users = '/packages/shop/pages/users'
const profile = `${users}/user_info/index`

journey('A member saves a new name and picture', async (help) => {
  const { page, open, fill, tap, see, gone, at, school, signedIn } = help
  await signedIn()
  await open(profile)
  await fill('昵称', '')
  await tap('保存修改')
  await see('用户姓名不能为空')
  await gone('用户姓名不能为空')

  await pick(help, '更换头像', 'me.png')
  await fill('昵称', '小满同学')
  // The picture is uploaded when it is picked, apart from the form, so the journey waits for it
  // before saving.
  await expect.poll(() => school.requests('/api-shop/front/upload/image')).toHaveLength(1)
  await school.order({ path: '/api-shop/front/user/edit', status: 504, times: 1 })
  // The same button is tapped twice: the first save meets the ordered 504, the second goes through
  // with the form as it was.
  for (const outcome of ['网络异常请重试！', '保存成功']) {
    await tap('保存修改')
    await see(outcome)
  }
  await at(home)
  await open(profile)
  expect(await page.getByLabel('昵称').inputValue()).toBe('小满同学')
})

journey('Signing out on the profile needs no network', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn()
  await open(profile)
  // The school never hears of the sign-out, so it has to take effect in the app alone.
  await page.route('**/auth/token/logout', (route) => route.abort())
  help.expectError(/ERR_FAILED/)
  await tap('退出登录')
  await tap('确定')
  await see('已退出登录')
  await at(home)
  await open(profile)
  // The profile now asks for a sign-in, which shows that the member is really gone and not just
  // the message shown.
  await at(loginPage)
})

journey('A phone is bound, and changed once the old one is proved', async (help) => {
  const { page, open, fill, tap, see, gone, at, school, signedIn } = help
  const proof = '/api-shop/front/user/phone/verify'
  await signedIn('wuhao')
  await open(profile)
  await gone('点击修改密码')
  await tap('点击绑定手机号')
  await at(`${users}/app_login/index`)
  // The page for binding has to work after a reload too.
  await page.reload()
  await fill('输入手机号码', '13700001111')
  await tap('获取验证码')
  await see('验证码发送成功')
  await fill('填写验证码', smsCode)
  // The school has bound the phone, but the app has to find that out.
  await school.order({ path: '/api-shop/front/user/phone/bind', lose: true, times: 1 })
  await tap('确定')
  await see('绑定手机号成功')
  await at(profile)

  await tap('13700001111')
  await tap('获取验证码')
  // The label counts down once a code has been sent, so this also shows that the request went
  // through.
  await see(/^剩余 \d+s$/)
  await fill('填写验证码', '0000')
  await tap('下一步')
  await see('验证码不正确')
  await fill('填写验证码', smsCode)
  // A code works once, so an impatient second tap must not use it again.
  await school.reset()
  const letThrough = await hold(page, proof)
  await tap('下一步')
  // The second attempt comes from the keyboard while the first is still held. The count below must
  // stay at one.
  await page.keyboard.press('Enter')
  await letThrough()
  await fill('填写手机号码', '13700002222')
  expect(await school.requests(proof)).toHaveLength(1)
  await fill('填写验证码', smsCode)
  await tap('保存')
  await tap('绑定')
  await at(profile)
  await see('13700002222')
})

journey('Leaving while a new phone is being saved does not lead the member back', async (help) => {
  const { page, open, fill, tap, see, at, school, signedIn } = help
  const binding = '/api-shop/front/user/phone/change'
  // Needed for the three seconds at the end, which pass on this clock without real waiting.
  await page.clock.install()
  await signedIn()
  await open(`${users}/user_phone/index`)
  await fill('填写验证码', smsCode)
  await tap('获取验证码')
  await see('验证码发送成功')
  await tap('下一步')
  await fill('填写手机号码', '13700002222')
  await tap('获取验证码')
  await see(/^剩余 \d+s$/)
  await fill('填写验证码', smsCode)
  const letThrough = await hold(page, binding, { heard: true })
  await tap('保存')
  await tap('绑定')
  // The school has received the change before the member leaves, so the late answer is a success
  // and not a cancelled request.
  await expect.poll(() => school.requests(binding)).toHaveLength(1)
  await tap('返回')
  await at(home)
  await letThrough()
  // After a success, the page would lead on once its message has gone.
  await page.clock.runFor(3000)
  await at(home)
})

journey('A new password is set with a code', async (help) => {
  const { open, fill, tap, see, at, school, signedIn } = help
  await signedIn()
  await open(`${users}/user_pwd_edit/index`)
  // The phone number is shown with its middle hidden, while the request below carries it in full.
  await see('138****8000')
  await fill('8-20位英文(大小写)+数字', 'Abcdefg1')
  await fill('确认新密码', 'Abcdefg2')
  await fill('填写验证码', smsCode)
  await tap('确认修改')
  await see('两次输入的密码不一致！')
  // A keyboard that completes words adds a space.
  await fill('确认新密码', 'Abcdefg1 ')
  await tap('确认修改')
  await see('重置密码成功')
  await at(home)
  const [reset] = await school.requests('/api-pro/school/member/resetPwd')
  // The password is sent without the space that was typed after its repetition.
  expect(JSON.parse(reset!.body)).toMatchObject({ phone: '13800138000', pwd: 'Abcdefg1' })
})
