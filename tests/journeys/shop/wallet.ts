/*
 * Follows a member's money through recharging, the transfer of commission and the list of bills.
 * The journeys compare the balance on screen with the requests that `posted` or `school.requests`
 * recorded, so both the sum and the number of payments are checked. The default member starts with
 * 128.00, from which the expected balances follow.
 */
import { posted, shop } from '../../browser/steps/checkout'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { loginPage, signIn } from '../../browser/steps/signIn'
import { balancePage, rechargePage } from '../../browser/steps/wallet'

const billsPage = '/packages/shop/pages/users/user_bill/index'

/**
 * `data-page` holds the path without its leading slash, which `slice(1)` removes. The locator
 * counts the copies of a page that are open at once.
 */
const openPages = ({ page }: Help, path: string) => page.locator(`[data-page="${path.slice(1)}"]`)

journey('A quota is paid once, and the balance page below shows it with its gift', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn()
  await open(balancePage)
  await tap('充值')
  await tap('赠送：20 元')
  // Each round starts a payment and ends it differently. The page must stay usable after the first
  // two, so three orders are recorded in the end.
  for (const [end, said] of [
    ['放弃支付', '取消支付'],
    ['模拟失败', '支付失败'],
    ['完成支付', '支付成功'],
  ] as const) {
    await tap('立即充值')
    await tap(end)
    await see(said)
  }
  // Clicks directly in the document, without the checks and waits that Playwright makes before a
  // normal click.
  await page.evaluate(() => document.querySelector<HTMLElement>('footer .van-button')?.click())
  await at(balancePage)
  // 128 plus the paid 100 and the gift of 20 makes 248.
  await see('248.00')
  // A count of 1 means that the journey returned to the balance page below and did not open a
  // second one on top.
  expect(await openPages(help, balancePage).count()).toBe(1)
  const orders = await posted(help, 'recharge/wechat')
  expect(orders).toHaveLength(3)
  expect(orders[2]).toMatchObject({ from: 'weixinAppAndroid', price: 100, type: 0, rechar_id: 2 })

  await tap('充值记录')
  await see('+100.00')
})

journey('Without WeChat, the whole yuan of a typed amount go by Alipay', async (help) => {
  const { open, tap, see, gone, fill, at, signedIn, school } = help
  // Switches WeChat off and Alipay on, which leaves a single way to pay.
  const data = { payWeixinOpen: 0, aliPayStatus: 1 }
  await school.order({ path: `${shop}/pay/config`, body: { code: 200, data } })
  await signedIn()
  await open(rechargePage)
  await see('赠送：20 元')
  await gone('微信支付')
  await fill('其他', '50001')
  await tap('立即充值')
  await see('充值金额最大值为50000')
  // The fraction is dropped: 12 is charged, and 128 + 12 gives the 140.00 below. `rechar_id` is 0
  // because the amount was typed, not picked from the quotas.
  await fill('其他', '12.5')
  await tap('立即充值')
  await tap('完成支付')
  await at(balancePage)
  await see('140.00')
  expect(await posted(help, 'recharge/alipay')).toMatchObject([{ price: 12, rechar_id: 0 }])

  // The recharge page uses the member's record.
  await tap('充值')
  await see('￥140.00')
})

journey('Commission becomes balance after a question; a refusal keeps the amount', async (help) => {
  const { page, open, tap, see, fill, at, signedIn } = help
  await signedIn()
  await open(rechargePage)
  await tap('佣金转入')
  await tap('立即转入')
  await see('请输入金额')
  await fill('0.00', '9999')
  await tap('立即转入')
  await tap('确定')
  await see('可用佣金不足')
  // The refused amount must still be in the field, so that the member can correct it.
  expect(await page.getByPlaceholder('0.00').inputValue()).toBe('9999')
  await fill('0.00', '6.5')
  await tap('立即转入')
  await tap('取消')
  await see('已取消')
  await tap('立即转入')
  await tap('确定')
  await at(balancePage)
  await see('134.50')
  // Of three confirmations asked for, the cancelled one sends nothing. The accepted 6.5 raises 128
  // to 134.50.
  expect(await posted(help, 'recharge/transfer')).toMatchObject([{ price: 9999 }, { price: 6.5 }])
})

journey('A transfer without an answer ends as the shop’s sums say', async (help) => {
  const { open, tap, see, fill, at, signedIn, school } = help
  const path = `${shop}/recharge/transfer`
  await signedIn()
  await open(rechargePage)
  await tap('佣金转入')

  // Both transfers lose their answers, so the app has to judge by the sums: 9999 exceeds the
  // commission of 36.50 and changed nothing, while 6.5 went through.
  await school.order({ path, lose: true, times: 2 })
  await fill('0.00', '9999')
  await tap('立即转入')
  await tap('确定')
  await see('转入未成功，请重试')
  await see('￥36.50')

  await fill('0.00', '6.5')
  await tap('立即转入')
  await tap('确定')
  await see('转入成功')
  await at(balancePage)
  await see('134.50')
  // Two requests for two transfers: neither was repeated to find out its result, which could have
  // moved the money twice.
  expect(await school.requests(path)).toHaveLength(2)
})

journey('A member who leaves during a transfer can pay with the new balance', async (help) => {
  const { page, open, tap, see, fill, at, signedIn, school } = help
  const path = `${shop}/recharge/transfer`
  const letThrough = await hold(page, path)
  // The balance request keeps failing, so the new sum on the recharge page cannot depend on it.
  await school.order({ path: `${shop}/user/balance`, body: { code: 500, msg: '稍后再试' } })
  await signedIn()
  await open(balancePage)
  await tap('充值')
  await tap('佣金转入')
  await fill('0.00', '6.5')
  await tap('立即转入')
  // Leaves only once the transfer is on its way; going back earlier could mean that it is never
  // sent.
  await Promise.all([page.waitForRequest(/recharge\/transfer/), tap('确定')])
  await page.goBack()
  await at(balancePage)
  await letThrough()
  await tap('充值')
  await see('￥134.50')
  await at(rechargePage)
})

journey('Without the phone’s payment nothing is recharged, and help is at hand', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(rechargePage)
  await see('赠送：20 元')
  // The plugin is removed after the page has loaded, so its absence must be noticed at the moment
  // of paying.
  await page.evaluate(() => delete window.phonePlugins?.payment)
  await tap('立即充值')
  await see('请在App内充值')
  await see('￥128.00')
  await tap('立即充值遇到问题？联系客服 >')
  await see('咨询客服')
})

journey('Bills load after a sign-in, page by page, each date under one heading', async (help) => {
  const { page, open, tap, see, gone, at } = help
  await open(`${billsPage}?type=undefined`)
  await at(loginPage)
  await signIn(help)
  await see('充值赠送')
  // Bringing the last entry into view makes the list load further, until it says that its end is
  // reached.
  await page.locator('.movement').last().scrollIntoViewIfNeeded()
  await see('我也是有底线的')
  const dates = await page.getByRole('heading', { name: /^\d{4}-/ }).allTextContents()
  // Compares the number of headings with the number of different dates. A date split between two
  // loaded pages and headed twice would give 10 and 9.
  expect([dates.length, new Set(dates).size]).toEqual([9, 9])
  await tap('消费')
  await gone('充值赠送')
  await see('-12.50')
})

journey('A school without recharging does not offer it', async (help) => {
  const { open, see, gone, tap, signedIn } = help
  await signedIn('xianxia')
  await open(`${balancePage}?orgDeptId=709`)
  // Waits for the page's content first, as the texts below would also be missing from a page that
  // has not loaded.
  await see('累计消费(元)')
  for (const text of ['充值', '累计充值(元)', '充值记录']) await gone(text)
  await tap('账单记录')
  await see('暂无账单的记录哦～')
})
