/*
 * Plays payments whose result is late, lost or never reported, and checks what the member sees in
 * the meantime. Most journeys sign in, hold back the vendor's message, pay on the vendor's screen,
 * look for the notice that the result is not confirmed yet, let the message through and wait for
 * the new state. The hold has to stand before the payment, or the message could slip past it. Two
 * journeys about orders share the way through leaveVendor. The others apply the same care to a
 * change of member, a late record, an interrupted purchase and a lost network.
 */
import { passFor } from '../../browser/devices'
import { hold, nextAnswer } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { changeMember } from '../../browser/steps/signIn'
import {
  checkOut,
  orderList,
  orderPage,
  payResult,
  posted,
  shop,
} from '../../browser/steps/checkout'
import { balancePage, recharge } from '../../browser/steps/wallet'

const users = '/packages/shop/pages/users'
const coins = '/api-pro/school/member/appleProduct'
/** The vendor's message to the shop that a payment has been made. */
const vendorsWord = '/demo/payments/'
const lostNetwork = /ERR_INTERNET_DISCONNECTED/

journey(
  'The money recharged for an order pays it, however late the shop hears of it',
  async (help) => {
    const { page, open, tap, see, gone, at, signedIn } = help
    // The clock is replaced before the app is opened, so that its timers are made on the clock
    // that is moved forward below.
    await page.clock.install()
    await signedIn()
    await open(balancePage)
    const letThrough = await hold(page, vendorsWord)
    await recharge(help, '已支付，5秒后通知商户', 300)
    await at(balancePage)
    await see('128.00')
    await see(/充值结果尚未确认/)

    await tap('心肺复苏半身练习模型')
    await tap('立即购买')
    await see('数量')
    // The two taps on the same label do different things: the first brings up the quantity, the
    // second goes on to the order. A second of the app's time passes between them.
    await page.clock.fastForward(1000)
    await tap('立即购买')
    await see('[默认]')
    await tap('余额支付')
    await tap('立即结算')
    // The recharge is still held back here, so paying from the balance is put off with a message.
    // The order stays open, and the same button works once the money is there.
    await see('充值正在到账，请稍后再试')
    await letThrough()
    // The balance rises from 128.00 by 1300.00, so this sum cannot show before the recharge has
    // been credited.
    await see('可用余额:1428.00')
    await tap('立即结算')
    await at(payResult)
    await see('支付成功')
    await gone(/充值结果尚未确认/)
  },
)

journey('The balance page follows a recharge until it has arrived', async (help) => {
  const { page, open, see, gone, at, signedIn } = help
  await signedIn()
  await open(balancePage)
  const letThrough = await hold(page, vendorsWord)
  await recharge(help, '已支付，5秒后通知商户')
  await at(balancePage)
  await see(/充值结果尚未确认/)
  await letThrough()
  // That is 120.00 more than the 128.00 this member starts with.
  await see('248.00')
  await gone(/充值结果尚未确认/)
})

journey('A recharge that the phone never reports is awaited, and arrives', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  await signedIn()
  await open(balancePage)
  const letThrough = await hold(page, vendorsWord)
  await recharge(help, '已支付后离开，5秒后通知商户')
  // After this ending the vendor's screen does not close by itself, so the journey has to go back
  // on its own.
  await tap('返回')
  await at(balancePage)
  await see(/充值结果尚未确认/)
  await letThrough()
  await see('248.00')
  await gone(/充值结果尚未确认/)
})

journey('A cancelled recharge does not hide a pending one', async (help) => {
  const { open, tap, see, at, signedIn } = help
  await signedIn()
  await open(balancePage)
  // Nothing needs to be held here: with this ending the shop is not told, so the recharge stays
  // pending to the end of the journey.
  await recharge(help, '已支付但未通知商户')
  await at(balancePage)
  await tap('充值')
  await see(/充值结果尚未确认/)
  await tap('立即充值')
  await tap('放弃支付')
  await see('取消支付')
  // The notice belongs to the first recharge, so giving up the second one must leave it in place.
  await see(/充值结果尚未确认/)
})

journey('A payment that the phone reports late stays with the member who paid', async (help) => {
  const { page, open, tap, see, gone, signedIn } = help
  await signedIn()
  await open(balancePage)
  await tap('充值')
  await tap('赠送：20 元')
  // The phone's payment has to be replaced after the page has loaded and before the tap that
  // starts it. A reload would bring the real one back.
  await page.evaluate(payLater)
  await tap('立即充值')
  // The resolver exists once the app has called pay. Going back sooner would leave before a
  // payment had begun.
  await expect.poll(() => page.evaluate(() => 'endPayment' in window)).toBe(true)
  await tap('返回')
  await tap('返回')
  await changeMember(help, 'xinren')
  // The first member's payment succeeds now, while the second member is signed in.
  await page.evaluate(() => (window as Partial<Late>).endPayment!())
  await open(balancePage)
  // A new balance of 0.00 without a notice shows that the late success was not put down to the
  // second member.
  await see('0.00')
  await gone(/充值结果尚未确认/)
})

/**
 * What the browser's window holds in this journey: the phone's payment, which payLater replaces,
 * and the resolver that payLater leaves there for the test to call.
 */
interface Late {
  phonePlugins: { payment: { pay: () => Promise<unknown> } }
  endPayment: () => void
}
/** Runs in the browser. */
function payLater() {
  // Playwright sends the source of this function to the page, so it can use nothing from this
  // module except types, which are gone by then.
  const late = window as unknown as Late
  // The payment stays open until endPayment is called. Each call of pay stores a new resolver over
  // the previous one.
  late.phonePlugins.payment.pay = () => new Promise<void>((resolve) => (late.endPayment = resolve))
}

journey('A late record does not bring a member’s old points back', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn()
  await open('/views/study/study')
  // With heard, the request reaches the school and its answer waits, so the record still holds the
  // 860 points from before the check-in. The pattern ends at user, which leaves out the addresses
  // below it.
  const letThrough = await hold(page, /front\/user$/, { heard: true, times: 1 })
  await tap('我的')
  await tap('每日签到')
  await see('积分: 860')
  await tap('立即签到')
  await see('积分: 875')
  // Released after 875 has been seen, so that the older record really arrives last.
  await letThrough()
  await at(`${users}/user_sgin/index`)
  await see('积分: 875')
})

/** Pays an order, and opens it again after the vendor's screen has ended this way. */
async function leaveVendor({ page, open, tap, at, signedIn }: Help, end: string) {
  await signedIn()
  await open(orderList)
  // The order at the head of the list is taken here and again after the return, so both visits
  // mean the same order as long as the list keeps its sequence.
  await tap(page.getByText(/件商品，总金额/).first())
  await at(orderPage)
  await tap('立即付款')
  await tap(page.getByRole('button', { name: '微信支付' }))
  await tap(end)
  // The mask leaves only the arrow free.
  await tap('返回')
  await at(orderList)
  await tap(page.getByText(/件商品，总金额/).first())
  await at(orderPage)
}

journey(
  'An order that was paid, though the phone never says so, is not paid again',
  async (help) => {
    const { page, see, gone } = help
    // leaveVendor already makes the payment, so the hold has to come first.
    const letThrough = await hold(page, vendorsWord)
    await leaveVendor(help, '已支付后离开，5秒后通知商户')
    await see(/支付结果尚未确认/)
    await gone('立即付款')
    await letThrough()
    // A refund is offered for a paid order, so this button stands for the payment having arrived.
    await see('申请退款')
  },
)

journey('A checkout that was paid says so until the shop has heard of it', async (help) => {
  const { page, tap, see, at } = help
  await checkOut(help, 'id=1102')
  const letThrough = await hold(page, vendorsWord)
  await tap('立即结算')
  await tap('已支付，5秒后通知商户')
  // The phone has reported a success, but the shop knows of none yet, so the checkout may not move
  // on to the result.
  await see('暂未查询到支付结果')
  await see(/支付结果尚未确认/)
  await letThrough()
  await at(payResult)
  await see('支付成功')
})

journey('An order whose payment the phone never reports can be paid again', async (help) => {
  const { page, tap, see, gone } = help
  await page.clock.install()
  await leaveVendor(help, '离开且无结果')
  await see(/支付结果尚未确认/)
  await gone('立即付款')
  // The wait for the answer begins before the clock moves, or an answer caused by the jump could
  // be missed.
  const answer = nextAnswer(page, /pay\/result\/wechat/)
  await page.clock.fastForward(45_000)
  await answer
  // Even an answer from the shop does not bring the button back at 45 seconds. Another 16 make 61,
  // and by then the order can be paid again.
  await gone('立即付款')
  await page.clock.fastForward(16_000)
  await tap('立即付款')
  await tap(page.getByRole('button', { name: '余额支付' }))
  await see('申请退款')
  // One post is the attempt with WeChat, the other the payment from the balance.
  expect(await posted(help, 'pay/order')).toHaveLength(2)
})

journey('Coins that were paid for as the app closed arrive at its next start', async (help) => {
  const { page, open, tap, signedIn, school } = help
  await passFor(page, 'iPhone')
  await signedIn('xinren')
  await open('/packages/me/views/studyCoin/recharge/recharge')
  await tap('立即付款：6元')
  await tap('已支付但应用中断')
  // The purchase is kept in the browser's storage, where it outlives the page. Opening the next
  // page before it is written would leave nothing to deliver.
  const isPaid = () => page.evaluate(() => 'demoUnfinishedPurchases' in localStorage)
  await expect.poll(isPaid).toBe(true)
  await open('/views/me/me')
  // The receipt goes out without a tap, and once.
  await expect.poll(() => school.requests(`${coins}/appleReceipt`)).toHaveLength(1)
  await tap('我的学币')
  await expect.poll(() => page.locator('output').textContent()).toBe('6')
})

journey('A tap without a network does nothing, and says so', async (help) => {
  const { page, open, tap, see, gone, signedIn, school, expectError } = help
  expectError(lostNetwork)
  await signedIn()
  await open(`${users}/user_sgin/index`)
  await see('积分: 860')
  await page.context().setOffline(true)
  await tap('立即签到')
  await see('网络异常请重试！')
  // The request never left the phone, so there is no doubtful result to announce.
  await gone(/结果尚未确认/)
  await page.context().setOffline(false)
  await tap('立即签到')
  await see('积分: 875')
  // Two taps, but one request: the tap without a network must not be sent later on.
  expect(await school.requests(`${shop}/sign/today`)).toHaveLength(1)
})
