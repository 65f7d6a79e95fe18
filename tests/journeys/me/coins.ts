/*
 * Buys and spends study coins, with the device passed off as an iPhone in most journeys. The
 * balance is read from the page's `output` element and polled, because it changes only after the
 * school has answered. Late bookings, refused receipts and missing answers are arranged through
 * `school` before the step that meets them. The remaining journeys check who is offered coins or a
 * guest trial.
 */
import { passFor } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import { checkout, courseCheckout, payResult } from '../../browser/steps/checkout'
import { loginPage } from '../../browser/steps/signIn'

const recharge = '/packages/me/views/studyCoin/recharge/recharge'
const receipts = '/api-pro/school/member/appleProduct/appleReceipt'

journey('Coins arrive after a payment, and not after a cancelled one', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  // The device is set before the first page opens, so that the app sees an iPhone from its start.
  await passFor(page, 'iPhone')
  await signedIn('xinren')
  await open('/views/me/me')
  await tap('我的学币')
  await tap('30元')
  await tap('立即付款：30元')
  // Cancelling leaves the page ready for another try. The balance of 30 afterwards shows that only
  // the completed payment counted.
  await tap('放弃支付')
  await see('支付失败')
  await tap('立即付款：30元')
  await tap('完成支付')
  await see('支付成功')
  await expect.poll(() => page.locator('output').textContent()).toBe('30')
  await tap('明细')
  await see('+30')
  await page.goBack()

  await tap('更多充值金额')
  await tap('998元')
  await see('立即付款：998元')
  // Choosing from the further amounts must not leave a second recharge page on the stack. With
  // just one there, a single step back leads to the learner's own page.
  await expect.poll(() => page.locator(`[data-page="${recharge.slice(1)}"]`).count()).toBe(1)
  await tap('返回')
  await at('/views/me/me')
})

journey('Coins pay for an order on an iPhone, also those bought on the way', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  const balance = () => page.locator('output').textContent()
  await passFor(page, 'iPhone')
  await signedIn()
  await open(courseCheckout)
  await see('可用余额:238.00')
  await tap('充值')
  await at(recharge)
  await tap('30元')
  await tap('立即付款：30元')
  await tap('完成支付')
  await expect.poll(balance).toBe('268')
  await page.goBack()
  // The checkout was opened before the purchase and has to fetch the new balance on return, or it
  // would go on showing 238.
  await see('可用余额:268.00')
  await tap('立即结算')
  await at(payResult)
  await see('支付成功')
  await open(recharge)
  // The order took 45.8 coins: 268 before it, 222.2 after.
  await expect.poll(balance).toBe('222.2')
})

journey('Coins that the school has not booked yet pay as soon as it has', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await passFor(page, 'iPhone')
  await signedIn()
  // From here on the school holds back the booking of what is bought. The payment itself succeeds,
  // so the checkout has to say that the coins are on their way, not that there are too few.
  await school.holdNews(true)
  const address = `${checkout}?isFromCourse=1&productId=512102&attrValueId=51210201`
  await open(address)
  await tap('充值')
  await tap('128元')
  await tap('立即付款：128元')
  await tap('完成支付')
  await see('支付成功')
  await page.goBack()
  await tap('立即结算')
  await see('充值正在到账，请稍后再试')
  // A restart forgets neither the coins nor that they are on their way.
  await open(address)
  await tap('立即结算')
  await see('充值正在到账，请稍后再试')
  // As soon as the booking is released, the same button leads on to the result, without a reload
  // or a second purchase.
  await school.holdNews(false)
  await tap('立即结算')
  await at(payResult)
})

journey('A receipt that the school refused is sent at the next visit', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const balance = () => page.locator('output').textContent()
  await passFor(page, 'iPhone')
  await signedIn('xinren')
  // Only the first receipt is refused. The balance stays at 0 until the page is opened again, and
  // becomes 6 then without a new payment.
  await school.order({ path: receipts, body: { code: 500, msg: '系统繁忙' }, times: 1 })
  await open(recharge)
  await tap('立即付款：6元')
  await tap('完成支付')
  await see('系统繁忙')
  await expect.poll(balance).toBe('0')

  await open(recharge)
  await expect.poll(balance).toBe('6')
})

journey('A school where coins buy nothing sells none', async (help) => {
  const { page, open, see, gone, signedIn } = help
  await passFor(page, 'iPhone')
  await signedIn('xianxia')
  await open(`${recharge}?orgDeptId=709`)
  await see('明细')
  // A page that is still loading has no pay button either. Its absence is checked only after the
  // network has come to rest, and on the next page after the orders have appeared.
  await page.waitForLoadState('networkidle')
  await gone(/立即付款/)
  await open('/views/me/me?orgDeptId=709')
  await see('我的订单')
  await gone('我的学币')
})

journey('A guest is offered a trial only in store review', async (help) => {
  const { open, tap, see, gone, at, remember, school } = help
  await open(recharge)
  await tap('立即付款：6元')
  await at(loginPage)

  // With this flag stored and this school in the address, the tap that led to the login before now
  // offers a trial. Both have to be in place when the page opens.
  await remember({ startFlag: true })
  await open(`${recharge}?orgDeptId=708`)
  await tap('立即付款：6元')
  await tap('游客试用')
  await see('游客登录成功！')
  await gone('游客试用')
  // A browser that is not on an iPhone has no store, and needs no record of a purchase.
  await tap('立即付款：6元')
  await see('请在苹果设备的App内充值')
  expect(await school.requests('/api-pro/school/member/appleProduct/appleRecharge')).toEqual([])
})

journey(
  'A guest is offered no trial while the school has not said that it is in review',
  async (help) => {
    const { page, open, tap, at, school, expectError } = help
    await passFor(page, 'iPhone')
    // The 502 makes the browser write an error to the console, so that message is announced
    // beforehand.
    expectError(/Failed to load resource/)
    await school.order({ path: '/api-pro/school/org/getOrgInfo', status: 502 })
    await open(recharge)
    await tap('立即付款：6元')
    // Without an answer from the school, the app has to act as it does outside a review and send
    // the guest to the login.
    await at(loginPage)
  },
)
