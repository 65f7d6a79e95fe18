/*
 * Checks how agreements are read and signed in the app's own pages, and what the two lists,
 * waiting and signed, show afterwards. A signature goes from the list through the signer's details
 * to a success page, and going back from there has to skip the form and end at a fresh list. The
 * other journeys disturb that path: by leaving early, by a failing list, by a lost sign-in, by a
 * wrong address or by a signature whose answer never comes. Personal details must not leak into
 * the console or the addresses on the way.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { fillInSigner } from '../../browser/steps/signer'
import { signIn } from '../../browser/steps/signIn'

const pages = '/packages/me/views/agreement'
const list = `${pages}/agreement`
const service = '/api-pro/school/member/agreement'
const forMembers = '登录后即可查看'

journey('An agreement is read and signed, and back leads to the list', async (help) => {
  const { page, open, tap, see, gone, fill, at, signedIn, school } = help
  // Both records begin before the sign-in, so that the checks further down cover the whole
  // journey.
  const log: string[] = []
  page.on('console', (line) => log.push(line.text()))
  const addresses: string[] = []
  page.on('framenavigated', (frame) => addresses.push(frame.url()))
  await signedIn()
  await open(list)
  await see('已失效')
  await tap(page.getByText('去签署').first())
  await fillInSigner(help)
  // The blanks around and inside the name must not be sent. Both requests below carry it without
  // them.
  await fill('请输入真实姓名', ' 林 小满 ')
  await fill('请输入联系方式', '0731-8600 1234')
  await tap('提交')
  await see('请输入正确的联系方式')
  await fill('请输入联系方式', '12345')
  // The refusal holds for one request. The wrong contact number before it is stopped by the form,
  // so three taps lead to two requests.
  await school.order({ path: `${service}/sign`, body: { code: 500, msg: '核验未通过' }, times: 1 })
  await tap('提交')
  await see('核验未通过')
  await tap('提交')
  await see('签署成功！')
  expect((await school.requests(`${service}/sign`)).map(({ query }) => query.name)).toEqual([
    '林小满',
    '林小满',
  ])
  // The card number may be logged in either case, hence the flag for small and capital letters.
  expect(log.join()).not.toMatch(/43011119960318002x|12345/i)

  await tap('查看协议 >')
  await see('四、重学保障')
  await see('43011119960318002X')
  // The page has to find its agreement again after a reload, although its address carries no id.
  await page.reload()
  await see('43011119960318002X')
  await page.goBack()
  await at(`${pages}/signSuc/signSuc`)
  await see('43011119960318002X')
  // An address without a question mark has no parameters, so neither ids nor details of the signer
  // end up in the history.
  expect(addresses.join()).not.toMatch(/\?/)
  await page.goBack()
  await at(list)
  await gone('协议保障班学习协议')
  await tap('已签署')
  await see('协议保障班学习协议')
})

journey('After the only agreement is signed, no other one waits', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  // This member has a single agreement, so the signed list is empty before the signature and the
  // waiting one after it.
  await signedIn('zixue')
  await open(list)
  await tap('已签署')
  await see('您还没有签署任何电子协议')
  await tap('待签署')
  await tap('去签署')
  await fillInSigner(help)
  await tap('提交')
  await see('签署成功！')
  await page.goBack()
  await at(list)
  await see('暂无待签署的电子协议')
  await tap('已签署')
  await see('汉语言文学 协议保障班')
})

journey('A member who has signed for a single course starts it', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn()
  await open(list)
  // The agreement is chosen by its course and not by its position, because the way to start
  // learning depends on what was bought.
  await tap(page.locator('.waiting-card', { hasText: '基础知识精讲' }).getByText('去签署'))
  await fillInSigner(help)
  await tap('提交')
  await tap('开始学习')
  await at('/packages/course/views/coursePlay/coursePlay')
  await see('基本概念与常用术语')
})

journey('A member who leaves during the signature has signed, and is left there', async (help) => {
  const { page, open, tap, gone, at, signedIn, school } = help
  await signedIn()
  await open(list)
  await tap(page.getByText('去签署').first())
  await fillInSigner(help)
  // The request is held from here, so the member can go back while the signature is still on its
  // way.
  const letThrough = await hold(page, `${service}/sign`)
  await tap('提交')
  await page.goBack()
  await at(list)
  // The list was loaded once when it opened and once on the return, both before the signature was
  // let through. The agreement can disappear only if the list is loaded again afterwards.
  await expect.poll(() => school.requests(`${service}/getUnSign`)).toHaveLength(2)
  await letThrough()
  await gone('协议保障班学习协议')
  // The late success must not take the member away from the list.
  expect(page.url()).toContain(list)
})

journey(
  'One list shows even if the other fails, and both disappear after a sign-out',
  async (help) => {
    const { page, open, tap, see, at, signedIn, school } = help
    await signedIn()
    // This order has no `times`, so it also meets the second load, which the tap on the other tab
    // causes.
    await school.order({ path: `${service}/getUnSign`, body: { code: 500, msg: '查询超时' } })
    await open(`${list}?active=0`)
    await see('430111199603180024')
    await tap('待签署')
    await see('查询超时')
    // The refusals below are for the next tap, so let this one's requests arrive first.
    await expect.poll(() => school.requests(`${service}/getUnSign`)).toHaveLength(2)

    // Both the renewal of the sign-in and the member's requests are refused, so the app cannot
    // recover quietly and has to ask for a new sign-in.
    await school.order({ path: '/auth/', body: { code: 400, msg: '登录已失效' } })
    await school.order({ path: '/api-pro/school/member/', status: 401 })
    await tap('已签署')
    await see('立即登录')
    await page.goBack()
    await at(list)
    await see(forMembers)
  },
)

journey('A guest has no agreements, and has to sign in for one in a link', async (help) => {
  const { open, see, school } = help
  await open(list)
  await see(forMembers)
  // A guest's list must not even ask the service.
  expect(await school.requests(service)).toEqual([])
  await open(`${pages}/agreementSign/agreementSign?orderId=5002&type=0`)
  await signIn(help)
  await see('我已阅读并同意')
})

journey(
  'A page without an id, or with an unknown one, offers a way on',
  async ({ open, see, signedIn }) => {
    await signedIn()
    // An unknown order, a broken piece of JSON, no parameters at all and an incomplete set of them
    // have to end in the same way out.
    for (const address of [
      'agreementSign/agreementSign?orderId=1&type=0',
      'writeinfo/writeinfo?orderInfo={',
      'signSuc/signSuc',
      'resignDetails/resignDetails?treatyId=801',
    ]) {
      await open(`${pages}/${address}`)
      await see('返回上一页')
    }
  },
)

journey('An agreement shows its struck-out clause, and a lost signature is found', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const long = '乙方应当按时完成全部课程。'.repeat(6)
  const detail = `<p style="text-decoration:line-through">不予退费</p><p style="white-space:nowrap">${long}</p>`
  const data = { agreement: { title: '协议', detail }, order: { orderId: 5002 } }
  await school.order({ path: `${service}/getAgreementById`, body: { code: 200, data } })
  // The answer to the signature is lost. The app has to find out by other means that it counted,
  // since the single request at the end rules out a second sending.
  await school.order({ path: `${service}/sign`, lose: 'gateway' })
  await signedIn()
  await open(list)
  await tap(page.getByText('去签署').first())
  // The computed style is read, because the clause's own style could be present and still be
  // overruled by the page.
  const drawn = await page
    .getByText('不予退费')
    .evaluate((clause) => getComputedStyle(clause).textDecorationLine)
  expect(drawn).toBe('line-through')
  // A difference of 0 means that the 78 characters wrap inside their box, although their style
  // forbids it.
  expect(await page.getByText(long).evaluate((line) => line.scrollWidth - line.clientWidth)).toBe(0)

  await fillInSigner(help)
  await tap('提交')
  await see('签署成功！')
  expect(await school.requests(`${service}/sign`)).toHaveLength(1)
})
