/*
 * Loses, delays or refuses the shop's answers around ordering and paying, and checks that nothing
 * is ordered or paid twice and that the buyer learns the true state. A table of deeds is crossed
 * with the shared mishaps; the later journeys set up one particular failure each. Most of them
 * compare what the app posted (`posted`) or what the shop has booked (`booksOf`) with fixed
 * figures. Faults and holds are set before the tap they concern, and `letThrough` releases a held
 * request at a chosen moment.
 */
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { mishaps } from '../../browser/mishaps'
import {
  askShop,
  checkOut,
  orderList,
  orderPage,
  payResult,
  posted,
  sendToZhouHui,
  shop,
} from '../../browser/steps/checkout'
import { balancePage, rechargePage } from '../../browser/steps/wallet'

/**
 * One way to order or pay, cut into phases so that a mishap can be placed exactly around the tap
 * on `button`. `path` is relative to `shop` and names the request that the mishap hits, which is
 * also the one counted afterwards.
 */
interface Deed {
  path: 'order/create' | 'pay/order'
  /** The steps before the tap on the button. */
  prepare: (help: Help) => Promise<void>
  button: string
  /** The page that the app reaches by itself, and the steps that are left there. */
  finish: (help: Help) => Promise<void>
  /** The member starts with 3 unpaid orders and 128.00. */
  books: { unpaid: number; balance: number }
}

async function checkOutByBalance(help: Help) {
  await checkOut(help, 'id=1102')
  await help.tap('余额支付')
}

async function openOrders({ signedIn, open }: Help) {
  await signedIn()
  await open(orderList)
}

/** After a reload, the app gives the shop ten seconds for a request that it has not booked yet. */
const patiently = { timeout: 25_000 }
const comesTo = ({ page }: Help, text: string) =>
  page.getByText(text, { exact: true }).last().waitFor(patiently)

const deeds: Record<string, Deed> = {
  'An order': {
    path: 'order/create',
    prepare: checkOutByBalance,
    button: '立即结算',
    // Here the mishap hits the order and not its payment, so the order still has to be paid. The
    // steps pay it from the balance: 128 - 57 = 71, and the unpaid count is back at 3.
    async finish(help) {
      await comesTo(help, '立即付款')
      await help.tap('立即付款')
      await help.tap(help.page.getByRole('button', { name: '余额支付' }))
      await help.see('申请退款')
    },
    books: { unpaid: 3, balance: 71 },
  },
  'The checkout’s payment': {
    path: 'pay/order',
    prepare: checkOutByBalance,
    button: '立即结算',
    async finish(help) {
      await help.at(payResult)
      await comesTo(help, '支付成功')
    },
    books: { unpaid: 3, balance: 71 },
  },
  'A payment in the list': {
    path: 'pay/order',
    async prepare(help) {
      await openOrders(help)
      await help.tap(help.page.getByText('立即付款').first())
    },
    button: '余额支付',
    // The next unpaid order is opened just to read the balance in its sheet, 128 - 78 = 50.
    // Nothing more is paid, so 2 orders stay unpaid.
    async finish({ page, tap, see }) {
      await page.getByRole('tab', { name: '待付款 2' }).waitFor(patiently)
      await tap(page.getByText('立即付款').first())
      await see('可用余额:￥50.00')
    },
    books: { unpaid: 2, balance: 50 },
  },
  'A payment on the order’s page': {
    path: 'pay/order',
    async prepare(help) {
      await openOrders(help)
      await help.tap(help.page.getByText(/件商品，总金额/).first())
      await help.see('订单编号：')
      await help.tap('立即付款')
    },
    button: '余额支付',
    finish: (help) => comesTo(help, '申请退款'),
    books: { unpaid: 2, balance: 50 },
  },
}

/**
 * Asks for the shop's own figures, which tell a double booking even if the page looks right.
 * `Number` makes a balance such as '71.00' comparable with 71.
 */
async function booksOf(help: Help) {
  const { unPaidCount } = await askShop(help, 'order/counts')
  const { nowMoney } = await askShop(help, 'user/balance')
  return { unpaid: unPaidCount, balance: Number(nowMoney) }
}

// Every deed runs under every mishap as a journey of its own. `finish` comes before the counts
// because these are read once, without waiting for the app to settle.
for (const [name, { path, prepare, button, finish, books }] of Object.entries(deeds))
  for (const [mishap, befall] of Object.entries(mishaps))
    journey(`${name} is made once under ${mishap}`, async (help) => {
      await prepare(help)
      await befall(help, `${shop}/${path}`, () => help.tap(button))
      await finish(help)
      expect(await posted(help, path)).toHaveLength(1)
      expect(await booksOf(help)).toEqual(books)
    })

journey('After a payment without an answer, no page shows the old balance', async (help) => {
  const { page, open, tap, see, school } = help
  await checkOutByBalance(help)
  // Without `times`, these faults last until `school.reset()` below, so the pages opened in
  // between can't learn the balance either.
  await school.order({ path: `${shop}/pay/order`, lose: 'gateway' })
  await school.order({ path: `${shop}/user`, status: 504 })
  const letThrough = await hold(page, `${shop}/pay/order`, { heard: true })
  await tap('立即结算')
  // `heard: true` lets the request reach the shop while its answer is held. Waiting for the post
  // makes sure that the payment has arrived before the next fault is set.
  await expect.poll(() => posted(help, 'pay/order')).toHaveLength(1)
  await school.order({ path: `${shop}/order/detail`, status: 504 })
  await letThrough()
  await see('支付确认中')

  await open(rechargePage)
  await see('￥--')
  await open(balancePage)
  await see('重新加载')
  // An unknown amount has to show as dashes; 128.00 would be out of date, as the payment may have
  // been booked.
  expect(await page.locator('dd.figures').allInnerTexts()).toEqual(['--', '--', '--'])
  // With the faults lifted, the balance reads 128 - 57 = 71: the payment was booked although its
  // answer never came.
  await school.reset()
  await tap('重新加载')
  await see('71.00')
})

journey('A payment that never reached the shop is offered again', async (help) => {
  const { page, tap, see, school } = help
  await openOrders(help)
  // The single 504 is used up by the first round of the loop, so the same steps fail once and then
  // succeed. The books show one payment: 3 - 1 = 2 unpaid, 128 - 78 = 50.
  await school.order({ path: `${shop}/pay/order`, status: 504, body: {}, times: 1 })
  for (const outcome of ['支付未完成', '余额支付成功']) {
    await tap(page.getByText('立即付款').first())
    await tap('余额支付')
    await see(outcome)
  }
  expect(await booksOf(help)).toEqual({ unpaid: 2, balance: 50 })
})

journey(
  'After a reload at the vendor’s screen the shop is asked before a new try',
  async (help) => {
    const { page, tap, see, school } = help
    await openOrders(help)
    await tap(page.getByText('立即付款').first())
    await tap('微信支付')
    await see('完成支付')
    await page.reload()
    await see('支付确认中')
    // While the shop is being asked, the order in doubt offers no payment, which leaves 2 of the 3
    // buttons. The third returns once the payment is known to be unfinished.
    expect(await page.getByText('立即付款').count()).toBe(2)
    await comesTo(help, '支付未完成')
    expect(await page.getByText('立即付款').count()).toBe(3)
    expect(await school.requests(`${shop}/pay/result/wechat`)).not.toEqual([])
  },
)

journey('An order that may stem from earlier choices is shown before it is paid', async (help) => {
  const { page, at, tap, see, school } = help
  await checkOutByBalance(help)
  await school.order({ path: `${shop}/order/create`, lose: 'gateway', times: 1 })
  // Behind the gateway, the shop is still working when the app asks.
  await school.order({ path: `${shop}/order/list`, body: { code: 200, data: {} }, times: 1 })
  await tap('立即结算')
  await see('网络异常请重试！')

  await page.reload()
  // The new try differs from the lost one in its recipient. The app has to lead to the earlier
  // order, which still bears the first recipient, and must not pay it unasked.
  await sendToZhouHui(help)
  await see('周慧')
  await tap('余额支付')
  await tap('立即结算')
  await at(orderPage)
  await see('林小满')
  await see('立即付款')
  expect(await posted(help, 'pay/order')).toEqual([])
})

journey('A buyer who leaves an unanswered order and buys again sees that order', async (help) => {
  const { page, at, tap, see, gone, school } = help
  await checkOutByBalance(help)
  await school.order({ path: `${shop}/order/create`, lose: 'gateway', times: 1 })
  const letThrough = await hold(page, `${shop}/order/create`, { heard: true, times: 1 })
  await tap('立即结算')
  await see('订单支付中')
  await page.goBack()
  await letThrough()
  await gone('订单支付中')
  await tap('立即购买')
  await at(orderPage)
  // The three unpaid orders and the unanswered one make 4. A second purchase would make 5.
  expect(await booksOf(help)).toEqual({ unpaid: 4, balance: 128 })
})

// With `order/create`, the buyer leaves before any payment has started, so even the balance stays
// at 128. For `pay/order` the way is WeChat, as a balance payment goes through even when the buyer
// has left, which another journey here shows.
for (const [path, way] of [
  ['order/create', '余额支付'],
  ['pay/order', '微信支付'],
] as const)
  journey(
    `A buyer who leaves before ${path} is answered is told of the unpaid order`,
    async (help) => {
      const { page, at, tap, see } = help
      await checkOut(help, 'id=1102')
      await tap(way)
      const letThrough = await hold(page, `${shop}/${path}`, { heard: true })
      await tap('立即结算')
      // Going back sooner could leave the page before the request is under way, and the order
      // would not be tested as unanswered.
      await expect.poll(() => posted(help, path)).toHaveLength(1)
      await page.goBack()
      await at('/packages/shop/pages/goods_details/index')
      await letThrough()
      await see('订单已提交，尚未付款')
      expect(await booksOf(help)).toEqual({ unpaid: 4, balance: 128 })
    },
  )

journey('Closing the sheet before the shop answers stops the payment', async (help) => {
  const { page, tap, see, gone } = help
  await openOrders(help)
  // One payment is held, so the later one by Alipay passes freely.
  const letThrough = await hold(page, `${shop}/pay/order`, { times: 1 })
  await tap(page.getByText('立即付款').first())
  await tap('微信支付')
  await see('支付中')
  await page.goBack()
  await gone('支付中')
  await tap(page.getByText('立即付款').first())
  await see('选择付款方式')
  await letThrough()
  await tap('支付宝支付')
  await see('完成支付')
  // The exact list proves that the late WeChat answer opened no screen of its own beside Alipay's.
  expect(await page.getByText(/^演示：/).allInnerTexts()).toEqual(['演示：支付宝'])
})

journey('The balance pays though the sheet was closed before the shop answered', async (help) => {
  const { page, tap, see, gone } = help
  await openOrders(help)
  const letThrough = await hold(page, `${shop}/pay/order`)
  await tap(page.getByText('立即付款').first())
  // The wait is set up before the tap, or a quick request could be missed. It is awaited before
  // going back, so that the sheet closes on a payment already sent.
  const isAsked = page.waitForRequest(/pay\/order$/)
  await tap('余额支付')
  await isAsked
  await page.goBack()
  await gone('支付中')
  // The order being paid has lost its button although the sheet is closed: 3 - 1 = 2.
  expect(await page.getByText('立即付款').count()).toBe(2)
  await letThrough()
  await see('余额支付成功')
  await page.getByRole('tab', { name: '待付款 2' }).waitFor()
})

journey('An order without an answer that was paid elsewhere is not made again', async (help) => {
  const { page, at, tap, see, school } = help
  await checkOutByBalance(help)
  await school.order({ path: `${shop}/order/create`, lose: 'gateway', times: 1 })
  await school.order({ path: `${shop}/order/list`, status: 504, times: 1 })
  await tap('立即结算')
  await see('重新查询')

  // A page of the same browser context shares the member's sign-in. The helpers in `help` act on
  // the first page, so this one is driven directly, with the `/mobile` prefix written out.
  const otherWindow = await page.context().newPage()
  await otherWindow.goto(`/mobile${orderList}`)
  await otherWindow.getByText('立即付款').first().tap()
  await otherWindow.getByText('余额支付').tap()
  await otherWindow.getByText('余额支付成功').waitFor()
  await otherWindow.close()

  // The second query has to recognise the order although it is no longer unpaid; looking among
  // unpaid orders alone would miss it and invite a second `order/create`.
  await tap('重新查询')
  await at(orderPage)
  await see('申请退款')
  expect(await posted(help, 'order/create')).toHaveLength(1)
})
