/*
 * Changes members, often across two windows that share a sign-in, and checks that nothing of one
 * member reaches the next. Forms, notices, open questions and late answers belong to whoever was
 * signed in when they arose, while the same member should find them again. Windows learn of a
 * change when they come back to the front, are used or reload, and the journeys go through these
 * cases. The member's name on the profile often serves as proof of who is signed in.
 */
import type { Page } from 'playwright-core'
import { comeBack, goAway } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { shop } from '../../browser/steps/checkout'
import { withdrawalPage } from '../../browser/steps/promoter'
import { changeMember, signIn } from '../../browser/steps/signIn'

const me = '/views/me/me'
const profile = '/packages/shop/pages/users/user_info/index'
const agreements = '/packages/me/views/agreement/agreement'

/** Opens the member's own page on a way that sends several requests in their name. */
async function isCalled({ page, tap, at }: Help, name: string) {
  await tap('设置')
  await tap('手机号')
  await at(profile)
  // The field is filled once the record has arrived, so its value is asked for repeatedly.
  await expect.poll(() => page.getByLabel('昵称').inputValue()).toBe(name)
}

/**
 * Each row gives the journey's name, the account that signs in afterwards and what the two fields
 * must then hold.
 */
const outcomes = [
  ['The same member finds a form as it was', 'xiaoman', ['lin', '12']],
  ['Another member finds nothing typed into a form', 'xinren', ['', '']],
] as const

for (const [name, account, typed] of outcomes)
  journey(`${name} when the sign-in has ended`, async (help) => {
    const { page, open, at, tap, fill, signedIn, school } = help
    const fields = ['请填写微信号', '请填写提现金额']
    await signedIn()
    await open(withdrawalPage)
    await tap('微信')
    for (const [place, text] of ['lin', '12'].entries()) await fill(fields[place]!, text)
    // The shop refuses everything from here on, and the next line makes the renewal fail too, so
    // the app has to ask for a password.
    await school.order({ path: `${shop}/`, body: { code: 401 } })
    await school.order({ path: '/auth/oauth/token', body: { code: 401 }, times: 1 })
    await tap('立即提现')
    await page.getByPlaceholder('请输入密码').waitFor()
    // Lifts the refusals. Without this the new sign-in would be turned away as well.
    await school.reset()
    await signIn(help, account)
    await at(withdrawalPage)
    await tap('微信')
    for (const [place, text] of typed.entries())
      expect(await page.getByPlaceholder(fields[place]!).inputValue()).toBe(text)
  })

journey('What one member has sent does not affect the next one', async (help) => {
  const { page, open, tap, fill, signedIn, school } = help
  await signedIn()
  await open(profile)
  await fill('昵称', '小满同学')
  const letThrough = await hold(page, `${shop}/user/edit`, { times: 1 })
  // Set up before the tap, because the answer is read much later, after the member has changed.
  const answered = page.waitForResponse(/user\/edit/)
  await tap('保存修改')
  await tap('返回')
  await changeMember(help, 'xinren')
  await letThrough()
  // The held request still carries the first member's token, which is no longer valid after the
  // change.
  expect(await (await answered).json()).toMatchObject({ code: 401 })
  await isCalled(help, '新同学')
  // The app must not repeat the refused request in the name of the new member, whose name would
  // then be overwritten.
  expect(await school.requests(`${shop}/user/edit`)).toHaveLength(1)
})

// The first member's sign-in is caught at one of two points: while the token is being fetched, or
// after that, while their record is loading.
for (const [late, address] of [
  ['sign-in', /oauth\/token.*userName=xiaoman/],
  ['record', /front\/user$/],
] as const)
  journey(`A ${late} that arrives after it was cancelled changes nothing`, async (help) => {
    const { page, open, tap, at, gone } = help
    await open(me)
    await tap('去登录')
    const letThrough = await hold(page, address, { times: 1 })
    await signIn(help, 'xiaoman')
    // The consent has closed, so the sign-in is under way when the login page is left.
    await gone('同意并登录')
    await tap('关闭')
    await at(me)
    await tap('去登录')
    await signIn(help, 'xinren')
    await at(me)
    await gone('去登录')
    // The first answer arrives when the second member is already in, and must not take their
    // place.
    await letThrough()
    await isCalled(help, '新同学')
  })

journey('The next member reads nothing of the previous one’s papers', async (help) => {
  const { open, tap, at, see, signedIn, anotherWindow } = help
  // valuesOf is declared further down. That works because this function runs long after the module
  // has loaded.
  const names = ({ page }: { page: Page }) => page.locator('input').evaluateAll(valuesOf)
  await signedIn()
  const windows = [await anotherWindow(), await anotherWindow()]
  for (const other of windows) {
    await other.open(`${agreements}?active=0`)
    await other.tap('申请重学')
    await expect.poll(() => names(other)).toContain('430111199603180024')
  }
  await open(me)
  await see('黄金会员')
  await changeMember(help, 'xinren')

  // The two windows take different ways to the same end: one is used on without a reload, the
  // other reloads and must not restore what it showed before.
  const [used, reloaded] = windows as [(typeof windows)[0], (typeof windows)[0]]
  await used.tap('申请重学政策')
  await expect.poll(() => names(used)).not.toContain('430111199603180024')
  await reloaded.page.reload()
  await reloaded.at(agreements)
  await tap('首页')
  await at('/views/homes/home/home')
})

journey('Signing out closes the member’s notice, even in a window that reloads', async (help) => {
  const { open, tap, see, signedIn, anotherWindow } = help
  await signedIn()
  const other = await anotherWindow()
  await other.open('/packages/me/pages/message/message')
  await other.tap('直播课时间调整')
  await other.at('/packages/me/pages/messageDetail/messageDetail')
  await open(me)
  await tap('设置')
  await tap('退出登录')
  await see('去登录')
  // The window reloads on the notice itself, which must not come back from anything it had kept.
  await other.page.reload()
  await other.see('登录后即可查看')
  await other.gone('直播课时间调整')

  await other.tap('去登录')
  await signIn(other, 'xiaoman')
  // The same member signs in again, so the notice may show once more at the place where they left
  // it.
  await other.see('直播课时间调整')
})

journey('A sign-in survives a reload before the member’s record has loaded', async (help) => {
  const { page, open, tap, at, see } = help
  await open(me)
  await tap('去登录')
  const isAsked = page.waitForRequest(/front\/user$/)
  // The handler does nothing, so the request hangs without an answer. It applies once, and the
  // record can load after the reload.
  await page.route(/front\/user$/, () => {}, { times: 1 })
  await signIn(help, 'xiaoman')
  await isAsked
  await page.reload()
  await at(me)
  await see('林小满')
})

journey('A window that asks in vain for a sign-in ends none of another window', async (help) => {
  const { page, open, tap, see, gone, at, anotherWindow } = help
  await open(me)
  const other = await anotherWindow()
  await other.open(me)
  // This window opens its login page before the sign-in in the first one, so it asks for something
  // that is no longer needed.
  await other.tap('去登录')
  await tap('去登录')
  await signIn(help, 'xiaoman')
  await at(me)
  await gone('去登录')
  await other.fill('请输入账号/手机号', 'xinren')
  await other.fill('请输入密码', 'wrong')
  await other.tap('立即登录')
  await other.tap('同意并登录')
  await other.see('账号或密码不正确')
  await other.tap('关闭')
  await other.at(me)
  // The reload reads the stored sign-in again, which the failed attempt in the other window must
  // have left alone.
  await page.reload()
  await see('林小满')
})

journey('A login page goes once its learner has signed in in another window', async (help) => {
  const { page, open, tap, see, at, anotherWindow } = help
  await open(me)
  const other = await anotherWindow()
  await other.open(me)
  await other.tap('去登录')
  await other.page.getByPlaceholder('请输入密码').waitFor()
  // The window is in the background during the sign-in, so it finds out about it on its return.
  await goAway(other.page)
  await tap('去登录')
  await signIn(help, 'xiaoman')
  await at(me)
  await see('黄金会员')
  // Their record is still loading when the page closes, and must not count as cancelled.
  const letThrough = await hold(other.page, /front\/user(\?|$)/)
  await comeBack(other.page)
  await other.at(me)
  await letThrough()
  await other.see('林小满')
  await page.reload()
  await see('林小满')
})

journey(
  'On a return, a window takes over the member of the phone and their school',
  async (help) => {
    const { page, open, see, signedIn, anotherWindow } = help
    await signedIn()
    await open(me)
    const other = await anotherWindow()
    const name = () => other.page.getByLabel('昵称').last().inputValue()
    await other.open(profile)
    await expect.poll(name).toBe('林小满')
    await changeMember(help, 'gege')
    // The change becomes visible here on the return, without a reload of this window.
    await comeBack(other.page)
    await expect.poll(name).toBe('向大哥')
    await other.tap('返回')
    // The new member belongs to another school, so the picture with its name shows that the school
    // has changed along with the member.
    await other.page.getByAltText('晴麦职业学堂').first().waitFor()
    await page.reload()
    await see('向大哥')
  },
)

/**
 * Runs in the browser on the elements that evaluateAll has found, so it can use nothing else from
 * this module.
 */
const valuesOf = (fields: Element[]) => fields.map((field) => (field as HTMLInputElement).value)

journey('The next member does not answer a question to the previous one', async (help) => {
  const { open, signedIn, anotherWindow, school } = help
  const cancellation = '账号注销后将不能再登录,是否注销账号'
  await signedIn()
  const other = await anotherWindow()
  await other.open('/packages/me/pages/cancel/cancel')
  await other.tap('已清楚风险，确定继续')
  // The question is open on the screen when the member changes in the other window.
  await other.see(cancellation)
  await open(me)
  await changeMember(help, 'xinren')
  await comeBack(other.page)
  await other.gone(cancellation)
  // The question has to close unanswered. An answer now would cancel the account of the wrong
  // member.
  expect(await school.requests(`${shop}/user/cancel`)).toHaveLength(0)
})

journey('A typed name survives the end of the sign-in', async (help) => {
  const { page, open, tap, fill, at, signedIn, school } = help
  await signedIn()
  await open(profile)
  await fill('昵称', '小满同学')
  await school.order({ path: `${shop}/user/edit`, body: { code: 401 } })
  // The renewal fails with a message of its own instead of a 401, and must lead to the login page
  // just the same.
  await school.order({ path: '/auth/oauth/token', body: { code: 500, msg: '无效' }, times: 1 })
  await tap('保存修改')
  await page.getByPlaceholder('请输入密码').waitFor()
  await school.reset()
  await signIn(help, 'xiaoman')
  await at(profile)
  // The typed name is still there, not the stored one, although the save was refused and the login
  // page came between.
  expect(await page.getByLabel('昵称').inputValue()).toBe('小满同学')
})
