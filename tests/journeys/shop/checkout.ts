/*
 * Takes goods and courses from the pre-order through the price to the order and its payment, by
 * balance, WeChat or Alipay. The requests follow one another as order/pre, order/load,
 * order/computed, order/create and pay/order. The journeys disturb that path with reloads, second
 * windows, steps back and late or refused answers. Much of the proof lies in the posted bodies:
 * their number shows whether something was ordered or paid twice, and an empty list shows that the
 * app stopped to ask.
 */
import {
  alipayResult,
  askShop,
  checkout,
  checkOut,
  courseCheckout,
  orderList,
  orderPage,
  payResult,
  posted,
  sendToZhouHui,
  shop,
} from '../../browser/steps/checkout'
import { changeAnswers } from '../../browser/changeAnswers'
import { passFor } from '../../browser/devices'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { signIn } from '../../browser/steps/signIn'

journey(
  'Coupon, points and remark survive the address pages, and the balance pays once',
  async (help) => {
    const { page, at, tap, see, fill } = help
    await checkOut(help, 'id=1101')
    await tap('优惠券')
    await tap(/开学季通用券/)
    await tap('积分抵扣')
    await see('￥85.40')
    // One character more than the field takes; the order below carries 150 of them.
    await fill('请添加备注（150字以内）', '好'.repeat(151))
    await see('0/150')

    // Leaves the checkout for the address pages and returns. The coupon, the points and the remark
    // have to survive that, so the price is checked again.
    await sendToZhouHui(help)
    await see('周慧')
    await see('￥85.40')
    await tap('余额支付')
    await tap('立即结算')
    await see('支付成功')
    // A second tap, while the success message still shows, has to lead to the result and not to
    // another payment.
    await tap('立即结算')
    await at(payResult)
    await see('￥85.40')
    expect(await posted(help, 'order/create')).toMatchObject([
      {
        addressId: 3003,
        couponId: 6001,
        useIntegral: true,
        mark: '好'.repeat(150),
        payType: 'yue',
      },
    ])

    await page.goBack()
    await at('/packages/shop/pages/goods_details/index')
    await tap('立即购买')
    // The balance was 128.00, and 128.00 − 85.40 leaves 42.60. That is too little for the same
    // goods again, and the refusal comes before an order is made, so the count below stays at 1.
    await see('可用余额:42.60')
    await see('[默认]')
    await tap('余额支付')
    await tap('立即结算')
    await see('余额不足！')
    expect(await posted(help, 'order/create')).toHaveLength(1)
  },
)

journey('A pickup is paid by WeChat at the store that was chosen', async (help) => {
  const { page, at, tap, see, fill } = help
  await checkOut(help, 'id=1102')
  await see('￥57.00')
  await tap('到店自提')
  await see('西湖学习中心')
  await tap('快递配送')
  // Holds one request for the stores, the one caused by the second change to pickup. Another store
  // is chosen meanwhile, and the late answer must not put 西湖学习中心 back in its place.
  const letThrough = await hold(page, `${shop}/store/list`, { times: 1 })
  await tap('到店自提')
  await tap('西湖学习中心')
  await tap(page.getByRole('button', { name: '上城学习中心', exact: true }))
  await at(checkout)
  await letThrough()
  await tap('立即结算')
  await see('请填写联系人或联系人电话')
  await tap('支付宝支付')
  await tap('微信支付')
  await fill('请填写您的联系姓名', '林小满')
  await fill('请填写您的联系电话', '13800138000')
  await tap('立即结算')
  await tap('完成支付')
  await at(payResult)
  // Without the delivery fee of 8.00, the 57.00 from above become 49.00.
  await see('￥49.00')
  await tap('查看订单')
  await see('每日：09:00-21:00')
  await see('上城学习中心')
  expect(await posted(help, 'pay/order')).toMatchObject([
    { payType: 'weixin', payChannel: 'weixinAppAndroid', scene: 0 },
  ])
})

journey('Goods whose payment has not reached the shop are not ordered again', async (help) => {
  const { page, at, tap, see, gone } = help
  await checkOut(help, 'id=1102&type=video')
  // The reload must bring back the same checkout, still without the coupon and the pickup, which
  // these goods do not offer.
  await page.reload()
  await see('[默认]')
  await gone('优惠券')
  await gone('到店自提')
  await tap('立即结算')
  await tap('已支付但未通知商户')
  await see('暂未查询到支付结果')
  // The buyer says that the payment was made, but the shop has not heard of it. Tapping again
  // leads to a result that is neither a success nor a failure.
  await tap('立即结算')
  await at(payResult)
  await see('支付确认中')
  await see(/请联系客服/)
  await gone('失败原因')

  await tap('查看订单')
  await see('订单编号：')
  await page.reload()
  // While the payment is unclear, the order offers another query, but neither paying nor
  // cancelling, since either could clash with money that is already on its way.
  await tap('重新查询')
  await see('暂未查询到支付结果')
  await gone('立即付款')
  await gone('取消订单')
  expect(await posted(help, 'order/create')).toHaveLength(1)
  expect(await posted(help, 'pay/order')).toMatchObject([{ scene: 1177, appId: '' }])
})

journey(
  'A way of paying that is not listed is never used, and a failed Alipay leads to its result',
  async (help) => {
    const { page, at, tap, see } = help
    // Passes the shop's real answer on with one field changed, so that WeChat is not on offer. The
    // checkout then has to ask for a way of paying instead of falling back on WeChat.
    await page.route(`**${shop}/order/load*`, async (route) => {
      const answer = await (await route.fetch()).json()
      await route.fulfill({ json: { ...answer, data: { ...answer.data, payWeixinOpen: 0 } } })
    })
    await checkOut(help, 'id=1102')
    await tap('立即结算')
    await see('请选择支付方式')
    await tap('支付宝支付')
    await tap('立即结算')
    await tap('放弃支付')
    await see('支付失败')
    await tap('确定')
    await at(alipayResult)
    await see('失败原因')

    // The way back from the failed result goes by the order, which can still be paid, and then to
    // the goods. It skips the checkout, where a second order could be made.
    await page.goBack()
    await at(orderPage)
    await see('立即付款')
    await page.goBack()
    await at('/packages/shop/pages/goods_details/index')
    expect(await posted(help, 'order/create')).toHaveLength(1)
  },
)

journey('A guest on an iPhone buys a course after signing in', async (help) => {
  const { page, open, tap, see, gone, at } = help
  await passFor(page, 'iPhone')
  await open(`${courseCheckout}&areaLabel=湖南&areaValue=43`)
  await signIn(help)
  await see('[默认]')
  await see('学币支付')
  await gone('微信支付')
  await tap('立即结算')
  await at(payResult)
  await see('支付成功')
  // The region comes from the address: areaValue=43 and areaLabel=湖南 have to outlast the sign-in
  // and arrive in the pre-order.
  const course = { productId: '511402', productNum: 1, regionId: '43', regionName: '湖南' }
  expect(await posted(help, 'order/pre')).toMatchObject([{ orderDetails: [course] }])
})

journey('A checkout that was paid in another window shows that, and pays no more', async (help) => {
  const { page, tap, see, at, anotherWindow } = help
  await checkOut(help, 'id=1102')
  const other = await anotherWindow()
  // The part after /mobile contains the number of the pre-order, so both windows show the same
  // checkout.
  await other.open(page.url().split('/mobile')[1])
  await other.see('[默认]')
  // Both choose the balance before either pays, so the second window cannot know of the payment
  // when it is tapped.
  for (const window of [help, other]) await window.tap('余额支付')
  await tap('立即结算')
  await at(payResult)
  await other.tap('立即结算')
  await other.see('订单已支付')
  await other.at(payResult)
  await other.see('支付成功')
  await see('￥57.00')
  // 128.00 − 57.00 = 71.00, so the balance was charged once.
  expect(await askShop(help, 'user/balance')).toMatchObject({ nowMoney: '71.00' })
})

journey('A course that is paid is not bought again by a reload', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  // At a shop that only takes the balance, nobody has to choose it.
  await changeAnswers(page, `${shop}/order/load`, (name, value) =>
    ['payWeixinOpen', 'aliPayStatus'].includes(name) ? 0 : value,
  )
  await open(courseCheckout)
  await see('[默认]')
  // The shop carries out the payment at once and merely answers late. The reload therefore meets
  // an order that is paid, although the page never heard so.
  await school.order({ path: `${shop}/pay/order`, answerAfter: 30_000 })
  await tap('立即结算')
  await expect.poll(() => posted(help, 'pay/order')).toHaveLength(1)
  await page.reload()
  await at(payResult)
  await see('支付成功')
  // A second pre-order would mean that the reload had started the purchase anew.
  expect(await posted(help, 'order/pre')).toHaveLength(1)
})

journey('Goods whose payment is not confirmed are not paid again unasked', async (help) => {
  const { open, tap, see, at, signedIn } = help
  // Stops after the tap on settle, because what follows differs: the payment itself the first
  // time, then a question about the unconfirmed purchase.
  const checkOutCourse = async () => {
    await open(courseCheckout)
    await see('[默认]')
    await tap('立即结算')
  }
  await signedIn()
  await checkOutCourse()
  await tap('已支付但未通知商户')
  await see('暂未查询到支付结果')

  await checkOutCourse()
  await tap('查询结果')
  await at(payResult)
  await see('支付确认中')
  expect(await posted(help, 'order/create')).toHaveLength(1)

  await checkOutCourse()
  // Buying again is possible, but the buyer has to say so.
  await tap('仍要购买')
  await see('完成支付')
})

journey('Of two tries on a slow line, a late answer does not change the checkout', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  // Holds the first try, while the retry gets its answer and puts its own number into the address.
  const letThrough = await hold(page, `${shop}/order/pre`, { times: 1 })
  await open(courseCheckout)
  await tap('重试')
  await see('[默认]')
  const preOrderNo = new URL(page.url()).searchParams.get('preOrderNo')

  // The answer to the first try arrives now, with the checkout already showing the second. The
  // order must still carry the second number.
  await letThrough()
  await tap('余额支付')
  await tap('立即结算')
  await at(payResult)
  expect(await school.requests(`${shop}/order/pre`)).toHaveLength(2)
  expect(await posted(help, 'order/create')).toMatchObject([{ preOrderNo }])
})

journey('An address that was edited meanwhile is not ordered at its old price', async (help) => {
  const { page, at, tap, see, gone, fill, school } = help
  await checkOut(help, 'id=1102')
  await tap('[默认]')
  await tap('选择其他地址')
  await tap(page.getByText('编辑').first())
  // Waits until the saved address has filled the form, so that the new street is not overwritten
  // by it.
  await see(/^浙江省，/)
  await fill('请填写具体地址', '远方路1号')
  await tap('立即保存')
  await at('/packages/shop/pages/users/user_address_list/index')
  const path = `${shop}/order/computed`
  // The first price request after the edit fails, and the next one brings 69.00. The checkout
  // still shows the old price when settle is tapped, so it has to fetch the new one and ask before
  // it orders.
  await school.order({ path, body: { code: 500, msg: '繁忙' }, times: 1 })
  await school.order({ path, body: { code: 200, data: { payFee: '69.00' } } })
  await page.goBack()
  await see('繁忙')
  await gone('繁忙')
  await tap('立即结算')
  await see('金额已更新，请确认后再结算')
  expect(await posted(help, 'order/create')).toEqual([])
})

journey('A coupon that has ended meanwhile does not hold up the goods', async (help) => {
  const { at, tap, see, school } = help
  await checkOut(help, 'id=1101')
  await tap('优惠券')
  await tap(/开学季通用券/)
  // The coupon without the points: the 85.40 of the first journey is 8.60 less.
  await see('￥94.00')
  const body = { code: 500, msg: '优惠券不可用' }
  // The refusal applies to orders that name this coupon. An order without it gets through, which
  // is what the second settle relies on.
  await school.order({ path: `${shop}/order/create`, asking: { couponId: 6001 }, body })
  await school.order({ path: `${shop}/coupon/usable`, body: { code: 200, data: [] } })
  await tap('立即结算')
  await see('优惠券不可用')
  await tap('优惠券')
  await see('请选择')
  await tap('关闭')
  await tap('立即结算')
  await tap('完成支付')
  await at(payResult)
})

journey('Goods only go to the address for which the buyer has tapped', async (help) => {
  const { page, at, tap, see } = help
  const addresses = '/packages/shop/pages/users/user_address_list/index'
  await checkOut(help, 'id=1102')
  await tap('[默认]')
  await tap(page.getByRole('radio', { name: /林建国/ }))
  await tap('林建国')
  await tap('选择其他地址')
  await at(addresses)
  // Deletes the very address that the checkout has chosen.
  await tap(page.locator('article', { hasText: '林建国' }).getByText('删除'))
  await tap('确定')
  await see('删除成功')

  // With both answers held back, the checkout still shows the deleted address when settle is
  // tapped.
  const letAddressesThrough = await hold(page, `${shop}/address/list`)
  const letPriceThrough = await hold(page, `${shop}/order/computed`)
  await page.goBack()
  await see('林建国')
  await tap('立即结算')
  await letAddressesThrough()
  await see('[默认]')
  // The wait for the message starts before the price is let through, since the message may show
  // only briefly. The default address has taken the place of the deleted one, but the buyer has
  // not agreed to it.
  await Promise.all([see('收货信息已更新，请确认后再结算'), letPriceThrough()])
  expect(await posted(help, 'order/create')).toEqual([])
})

journey('Only a refusal leads from the checkout to the orders', async (help) => {
  const { page, open, at, tap, see, signedIn, expectError } = help
  await signedIn()
  expectError(/ERR_FAILED/)
  // A lost connection, once: the page has to stay and offer another try. The second request
  // reaches the shop, whose refusal of the unknown number is what leads to the orders.
  await page.route(`**${shop}/order/load*`, (route) => route.abort(), { times: 1 })
  await open(`${checkout}?preOrderNo=undefined`)
  await tap(page.getByRole('alert').getByText('重新加载'))
  await see('预下单订单不存在或已过期')
  await at(orderList)
})

journey(
  'A course whose purchase met an expired sign-in is bought after the new one',
  async (help) => {
    const { open, see, signedIn, school } = help
    await signedIn()
    // Two refusals, so that one silent repeat of the request is not enough and the learner has to
    // sign in.
    await school.order({ path: `${shop}/order/pre`, body: { code: 401 }, times: 2 })
    await open(courseCheckout)
    await signIn(help)
    await see('[默认]')
    const loads = await school.requests(`${shop}/order/load`)
    // Exactly one load, with a real number: a checkout opened before the pre-order succeeded would
    // add an entry or fail the pattern.
    expect(loads.map(({ query }) => query.preOrderNo)).toEqual([expect.stringMatching(/^pre/)])
  },
)

journey('A refused payment leads back, and its order waits', async (help) => {
  const { page, open, at, tap, see, school } = help
  await checkOut(help, 'id=1102')
  await school.order({ path: `${shop}/pay/order`, body: { code: 500, msg: '支付通道维护中' } })
  await tap('立即结算')
  await see('支付通道维护中')
  await at('/packages/shop/pages/goods_details/index')
  await open(orderList)
  // The payment was refused after the order had been made, so the order must be found among the
  // unpaid ones.
  await page.getByRole('tab', { name: '待付款 4' }).waitFor()
})

journey('Going back from a failed payment does not lead on to its result', async (help) => {
  const { page, at, tap, see } = help
  await checkOut(help, 'id=1102')
  // Going by the address pages is what leaves the closed checkout below the current one.
  await sendToZhouHui(help)
  await tap('立即结算')
  await tap('模拟失败')
  await see('支付失败')
  // The first checkout was closed below this one, and a busy phone takes time to skip its history
  // entry.
  await page.evaluate(() => {
    // Kept and bound before the replacement, because the browser's method needs its own object and
    // the new function would otherwise call itself.
    const travel = navigation.traverseTo.bind(navigation)
    navigation.traverseTo = (key) => {
      const arrived = new Promise((resolve) => setTimeout(resolve, 300))
      // Delays the jump by 300 milliseconds and returns just the committed promise, which the cast
      // hides from the type check. During that time the page must not move on to the payment's
      // result.
      return { committed: arrived.then(() => travel(key).committed) } as NavigationResult
    }
  })
  await page.goBack()
  await see('订单已提交，尚未付款')
  await at('/packages/shop/pages/goods_details/index')
})

journey('The balance never pays a sum that the buyer has not seen', async (help) => {
  const { page, at, tap, see, school } = help
  await checkOut(help, 'id=1102')
  await tap('余额支付')
  // The checkout showed 57.00, but the order now costs 60.00. The balance takes money without
  // another dialog, so the app must stop at the order first.
  const body = { code: 200, data: { payPrice: '60.00' } }
  await school.order({ path: `${shop}/order/detail`, body, times: 1 })
  await tap('立即结算')
  await see('订单已提交，请核对后付款')
  await at(orderPage)
  await tap('立即付款')
  // Changed after the order page has shown its sum, so the tap on the balance is the first to meet
  // the 60.00.
  await changeAnswers(page, `${shop}/order/detail`, (name, value) =>
    name === 'payPrice' ? '60.00' : value,
  )
  const byBalance = page.getByRole('button', { name: '余额支付' })
  await tap(byBalance)
  await see('应付金额已变为￥60.00，请确认后再付款')
  expect(await posted(help, 'pay/order')).toEqual([])
  // The same tap pays now, because the buyer has seen the new sum.
  await tap(byBalance)
  await see('余额支付成功')
})
