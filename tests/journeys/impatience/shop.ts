/*
 * Double taps in the shop, followed by three journeys with slower fingers. The table checks that
 * no order, deletion, refund or receipt happens unseen, and that a deliberate one happens once.
 * The journeys deal with a checkout button that comes up exactly where the learner was tapping
 * something else. They measure the spot, wait for the button to appear there with comesUp, press
 * shortly after and then count the orders created.
 */
import { doubleTaps, first } from '../../browser/doubleTaps'
import { beforeApp } from '../../browser/phone'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { pressAt } from '../../browser/onPage'
import { checkout, openOrder, orderList, payResult, shop } from '../../browser/steps/checkout'

const pages = '/packages/shop/pages'
const product = `${pages}/goods_details/index?id=1102`
const cart = '/pages/order_addcart/order_addcart'
const addresses = `${pages}/users/user_address_list/index`

/**
 * Gives back a function, so that it can serve as a prepare step as it stands. It waits for the tab
 * to be selected, since the buttons of the previous tab may have the same names.
 */
const onTab = (tab: string) => async (help: Help) => {
  await help.tap(help.page.getByRole('tab', { name: tab }))
  await help.page.getByRole('tab', { name: tab, selected: true }).waitFor()
}

/**
 * The first tap on this button only opens the picker. The same name in the picker then leads on to
 * the checkout, so callers tap it once more.
 */
async function choose({ tap, see }: Help) {
  await tap('立即购买')
  await see('数量')
}

doubleTaps({
  'to the checkout orders nothing': {
    on: product,
    prepare: choose,
    button: '立即购买',
    opens: checkout,
    deed: `${shop}/order/create`,
  },
  'at the checkout orders once': {
    on: product,
    // Goes all the way to the checkout and chooses the balance as the way to pay, so that the
    // double tap falls on the order itself.
    prepare: async (help) => {
      await choose(help)
      await help.tap('立即购买')
      await help.tap('余额支付')
    },
    button: '立即结算',
    opens: payResult,
    deed: `${shop}/order/create`,
    times: 1,
  },
  'for a picker puts no SKU into the cart unseen': {
    on: product,
    button: '加入购物车',
    brings: '数量',
    deed: `${shop}/cart/add`,
  },
  'on what is chosen puts it into the cart once': {
    on: product,
    // The picker is open already, so the same button now adds to the cart instead of asking for a
    // choice.
    prepare: async ({ tap, see }) => {
      await tap('加入购物车')
      await see('数量')
    },
    button: '加入购物车',
    brings: /添加购物车成功/,
    deed: `${shop}/cart/add`,
    times: 1,
  },
  'from the cart to the checkout orders nothing': {
    on: cart,
    // The checkbox is looked for inside the article of this product, as each line of the cart can
    // have one.
    prepare: ({ page, tap }) =>
      tap(page.locator('article', { hasText: '技术实务精讲' }).getByRole('checkbox')),
    button: '立即下单',
    opens: checkout,
    deed: `${shop}/order/create`,
  },
  'on chosen lines deletes none before its question was read': {
    on: cart,
    prepare: ({ tap }) => tap('管理'),
    button: '删除',
    brings: '确定删除选中的商品',
    deed: `${shop}/cart/delete`,
  },
  'on the lines that are gone clears only them': {
    on: cart,
    button: '清空',
    brings: '清除成功',
    deed: `${shop}/cart/delete`,
    times: 1,
  },
  'for the cart of a category does not empty it': {
    on: `${pages}/goods_cate/components/fresh`,
    // The total shows that the cart has been loaded, so there is something that could be emptied
    // by mistake.
    prepare: ({ see }) => see('结算（29）'),
    button: '购物车',
    brings: '已选商品',
    deed: `${shop}/cart/delete`,
  },
  'on the cart’s 清空 empties nothing unasked': {
    on: `${pages}/goods_cate/components/fresh`,
    prepare: async ({ tap, see }) => {
      await see('结算（29）')
      // The list of the cart has to be open before its button for clearing can be tapped.
      await tap('购物车')
    },
    button: '清空',
    brings: '确定清空购物车',
    deed: `${shop}/cart/delete`,
  },
  'for the ways of paying pays by none': {
    on: orderList,
    button: first('立即付款'),
    brings: '余额支付',
    deed: `${shop}/pay/order`,
  },
  'on an order cancels none before its question was read': {
    on: orderList,
    button: first('取消订单'),
    brings: '确定取消该订单',
    deed: `${shop}/order/cancel`,
    tall: true,
  },
  'on an order deletes none before its question was read': {
    on: orderList,
    prepare: onTab('已完成'),
    button: first('删除订单'),
    brings: '确定删除该订单',
    deed: `${shop}/order/delete`,
  },
  'on a parcel does not receive it unread': {
    on: orderList,
    prepare: (help) => openOrder(help, '待收货', '实训安全头盔'),
    button: '确认收货',
    brings: /为保障权益/,
    deed: `${shop}/order/take`,
  },
  'for a refund’s form does not send it': {
    on: orderList,
    prepare: (help) => openOrder(help, '待发货', '教学听诊器'),
    button: '申请退款',
    brings: '不想要了',
    deed: `${shop}/refund/apply`,
  },
  'on a refund’s form sends it once': {
    on: orderList,
    prepare: async (help) => {
      await openOrder(help, '待发货', '教学听诊器')
      await help.tap('申请退款')
      // The reason for the refund has to be there before the form can be sent.
      await help.see('不想要了')
    },
    button: '提交申请',
    opens: `${pages}/users/user_return_list/index`,
    deed: `${shop}/refund/apply`,
    times: 1,
  },
  'on an address deletes none before its question was read': {
    on: addresses,
    // The question's own button appears over it.
    button: ({ page }) => page.getByText('删除', { exact: true }).nth(2),
    brings: '确定删除该地址',
    deed: `${shop}/address/delete`,
  },
  'on an address’s form saves it once': {
    on: addresses,
    prepare: async ({ page, tap, see }) => {
      await tap(page.getByText('编辑', { exact: true }).first())
      // The form has replaced the list by now, so the double tap falls on its own button.
      await see('立即保存')
    },
    button: '立即保存',
    opens: addresses,
    deed: `${shop}/address/edit`,
    times: 1,
  },
  'on a favourite leaves the next one alone': {
    on: `${pages}/users/user_goods_collection/index`,
    button: first('删除'),
    brings: '删除成功',
    deed: `${shop}/collect/delete`,
    times: 1,
  },
  'on a coupon receives it once': {
    on: `${pages}/users/user_get_coupon/index`,
    account: 'xinren',
    prepare: ({ tap }) => tap('商品券'),
    button: ({ page }) => page.getByText('教材券'),
    brings: '已领取',
    deed: `${shop}/coupon/receive`,
    times: 1,
  },
  'on a review sends it once': {
    on: orderList,
    prepare: async (help) => {
      // Three steps lead to the form: the tab, the order and the product within it. Each helper
      // returns a function that is called with the help.
      await onTab('待评价')(help)
      await help.tap(first('去评价')(help))
      await help.see('订单编号：')
      await help.tap(first('评价')(help))
      await help.fill('商品满足你的期待么？说说你的想法，分享给想买的他们吧~', '很结实')
    },
    button: '立即评价',
    brings: '已评价',
    deed: `${shop}/reply/add`,
    times: 1,
  },
})

/** Runs in the browser. Resolves with the time at which this button has appeared at a spot. */
const comesUp = ({ x, y, name }: { x: number; y: number; name: string }) =>
  new Promise<number>((resolve) => {
    // Looks again in each frame. An icon or text inside the button counts too, because closest
    // climbs from the element hit to its button.
    const look = () =>
      document.elementFromPoint(x, y)?.closest('button')?.textContent?.trim() === name
        ? resolve(Date.now())
        : requestAnimationFrame(look)
    look()
  })

journey(
  'A slow finger that keeps tapping as a late checkout opens orders nothing',
  async (help) => {
    const { page, open, tap, signedIn, school } = help
    await signedIn()
    await open(product)
    await choose(help)
    // The checkout cannot show its button until this answer is let through, which leaves time to
    // measure and to start watching.
    const letThrough = await hold(page, `${shop}/order/pre`)
    // The product page and the picker both have a button of this name; the last one is the
    // picker's.
    const button = page.getByRole('button', { name: '立即购买' }).last()
    await tap(button)
    const box = (await button.boundingBox())!
    const spot = { x: box.x + box.width / 2, y: box.y + box.height / 2 }
    await page.waitForTimeout(1000)
    // Started without await and before the answer is released, so that the moment of appearance
    // cannot be missed.
    const coming = page.evaluate(comesUp, { ...spot, name: '立即结算' })
    await letThrough()
    const phone = await page.context().newCDPSession(page)
    // The press comes 200 ms after the button has appeared, sooner than a learner could have read
    // it.
    await pressAt(phone, spot, (await coming) + 200)
    await page.request.get(beforeApp)
    expect(await school.requests(`${shop}/order/create`)).toEqual([])

    // The same button has to work when it is meant. Without this, a checkout that cannot order at
    // all would pass too.
    await tap('余额支付')
    await tap('立即结算')
    await expect.poll(() => school.requests(`${shop}/order/create`)).toHaveLength(1)
  },
  { atLearnersPace: true },
)

journey(
  'A slow finger that taps a coupon twice orders nothing',
  async (help) => {
    const { page, open, tap, see, signedIn, school } = help
    await signedIn()
    await open(`${pages}/goods_details/index?id=1101`)
    await choose(help)
    await tap(page.getByRole('button', { name: '立即购买' }).last())
    // The default address shows that the checkout has loaded.
    await see('[默认]')
    await tap('余额支付')
    // Measured before the coupons open, while the button is still in view.
    const button = (await page.getByRole('button', { name: '立即结算' }).boundingBox())!
    const spot = { x: button.x + button.width / 2, y: button.y + button.height / 2 }
    // The last of four coupons lies over the button.
    const coupon = { name: '通用券', money: 10, minPrice: 0, useType: 1, validStr: 'usable' }
    // Four coupons that differ only in their id make the list long enough to reach down to the
    // button.
    const data = [1, 2, 3, 6001].map((id) => ({ ...coupon, id }))
    await school.order({ path: `${shop}/coupon/usable`, body: { code: 200, data } })
    await tap('优惠券')
    await see('立即使用')
    await page.waitForTimeout(1000)
    const phone = await page.context().newCDPSession(page)
    // The first press chooses the coupon at that spot, and with that the list gives way to the
    // checkout.
    await pressAt(phone, spot, Date.now())
    const coming = await page.evaluate(comesUp, { ...spot, name: '立即结算' })
    // The second press falls on the button for ordering, 400 ms after it came into view.
    await pressAt(phone, spot, coming + 400)
    // An order would have been sent by then.
    await page.waitForTimeout(1000)
    expect(await school.requests(`${shop}/order/create`)).toEqual([])
  },
  { atLearnersPace: true },
)

journey(
  'A tap on a checkout that has just come back orders nothing',
  async (help) => {
    const { page, open, at, tap, see, signedIn, school } = help
    await signedIn()
    await open(product)
    await choose(help)
    await tap('立即购买')
    await see('[默认]')
    // The spot is taken on the first visit and used for both presses later on.
    const box = (await page.getByRole('button', { name: '立即结算' }).boundingBox())!
    const spot = { x: box.x + box.width / 2, y: box.y + box.height / 2 }
    await tap('[默认]')
    await tap('选择其他地址')
    await at(addresses)
    const phone = await page.context().newCDPSession(page)
    // The button for a new address lies at the same spot. The learner looks at it first.
    await page.waitForTimeout(1000)
    // This press is wanted, and it opens the form for a new address.
    await pressAt(phone, spot, Date.now())
    await at(`${pages}/users/user_address/index`)
    await page.goBack()
    await at(addresses)
    // The watch starts before the step back, as the checkout may come up at once.
    const coming = page.evaluate(comesUp, { ...spot, name: '立即结算' })
    await page.goBack()
    // Nothing has to load on the way back, so the button can be under the finger immediately. A
    // press 200 ms later must still not order.
    await pressAt(phone, spot, (await coming) + 200)
    // An order would have been sent by then.
    await page.waitForTimeout(1000)
    expect(await school.requests(`${shop}/order/create`)).toEqual([])
  },
  { atLearnersPace: true },
)
