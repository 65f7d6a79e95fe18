/*
 * Takes learners from an offer through the checkout and back, and checks that what they paid for
 * is open to them and not sold twice. The delicate time lies between the payment at the shop and
 * the moment the school hears of it, which `school.holdNews` prolongs at will. During it, pages,
 * other windows and older orders must refuse a further payment. Counting the requests posted to
 * the shop proves that, since a message on the screen could appear after an order was already
 * sent.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import {
  askShop,
  checkout,
  orderList,
  orderPage,
  payResult,
  posted,
  shop,
} from '../../browser/steps/checkout'
import { coursePage, refusal } from '../../browser/steps/coursePage'
import { nextAnswer } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { playPage, playsAt } from '../../browser/steps/lesson'
import { fillInSigner } from '../../browser/steps/signer'
import { signIn } from '../../browser/steps/signIn'

/** Goes from the checkout back to the page that led there. */
async function payAndReturn({ page, tap, see, at }: Help) {
  // The checkout must have loaded before it is settled, and the payment result must have opened
  // before going back. One step back from there reaches the page that sold the item, so the
  // checkout is not shown again.
  await see('[默认]')
  await tap('立即结算')
  await tap('完成支付')
  await at(payResult)
  await page.goBack()
}

journey('A course can be studied on the page that sold it', async (help) => {
  const { page, signedIn, open, tap, see, at } = help
  await signedIn()
  await open(`${coursePage}?id=12102&tabIndex=1`)
  await tap('立即报名')
  await payAndReturn(help)

  await see('去学习')
  await tap(/的知识框架$/)
  await playsAt(page, 1210213, 0)
  await tap('讲义')
  await see('查看')
  await tap('去学习')
  await at(playPage)
  await see('下载视频')
})

journey('A coupon lowers the price of a course until it is spent', async (help) => {
  const { signedIn, open, tap, see, gone } = help
  await signedIn()
  await open(`${coursePage}?id=12102`)
  await tap('满99减10')
  await tap(/新人立减券/)
  await see(/劵后/)
  await tap('立即报名')
  // The coupon is chosen here once more, this time for the order itself.
  await tap('优惠券')
  await tap(/新人立减券/)
  await payAndReturn(help)
  await see('去学习')
  // The course is owned and the coupon spent, so no reduced price may remain on the page.
  await gone(/劵后/)
})

journey(
  'A guest hears a lesson, buys the class and signs for it, and then studies',
  async (help) => {
    const { page, open, tap, see, at } = help
    await open(`${coursePage}?id=11504&goodsId=511504`)
    await playsAt(page, 1110111, 2)
    await tap('立即报名')
    await signIn(help)
    await at(coursePage)
    // Signing in returns to the course without continuing the order, so the button is tapped a
    // second time.
    await tap('立即报名')
    await tap('确定')
    await payAndReturn(help)
    await see('去学习')

    await open('/views/study/study')
    await tap(page.getByRole('button', { name: /全年督学班/ }))
    await tap(page.getByRole('button', { name: '去签署' }).first())
    await fillInSigner(help)
    await tap('提交')
    await see('督学班学习协议')
    await tap('开始学习')
    await tap('继续播放：基础知识精讲')
    await playsAt(page, 1110121, 45)
    await open('/views/study/study')
    // With the agreement signed, the class opens its list of courses instead of asking for a
    // signature again.
    await tap(page.getByRole('button', { name: /全年督学班/ }))
    await see('共7个课程')
  },
)

journey('A course just paid is not offered again if its page fails to reload', async (help) => {
  const { signedIn, open, tap, see, gone, school } = help
  await signedIn()
  await open(`${coursePage}?id=12102`)
  await tap('立即报名')
  await see('[默认]')
  // The refusal is set once the checkout is open, so that it meets the reload on the way back. Set
  // earlier, it could hit the page before anything was bought.
  await school.order(refusal('服务繁忙'))
  await payAndReturn(help)
  await see('服务繁忙')
  await gone('立即报名')
  await tap('重新加载')
  await see('去学习')
})

journey('While the shop is slow, owners study, and no page refers to the service', async (help) => {
  const { page, signedIn, open, tap, at, gone, school } = help
  await signedIn()
  // The product takes 30 seconds, far longer than the steps below. The button must keep loading
  // without sending the buyer to customer service, and an owner must not have to wait for the shop
  // at all.
  await school.order({ path: '/api-shop/front/product/detail', delay: 30_000 })
  await open(`${coursePage}?id=12102`)
  await page.locator('footer .van-button--loading').waitFor()
  await gone('联系客服')
  await open(`${coursePage}?id=11101`)
  await tap('去学习')
  await at(playPage)
})

journey('A lecture and a handout set are the member’s once they are paid', async (help) => {
  const { page, signedIn, open, tap, see } = help
  await signedIn()
  await open('/packages/course/views/faceCourse/faceList/faceList')
  await tap(page.getByRole('button', { name: /广州站/ }))
  await tap('立即预约')
  await payAndReturn(help)
  await see('还未到签到时间')

  await open('/packages/course/views/pagesCourse/pagesCourse')
  await tap(page.getByRole('button', { name: '购买' }).first())
  await tap('立即购买')
  await payAndReturn(help)
  await tap('我的资料')
  await see(/考前三页纸$/)
})

journey('What was just paid is not sold again before the school knows of it', async (help) => {
  const { page, signedIn, open, tap, see, gone, school } = help
  // A locator looks for its element when it is used, so it can be made before the page is open.
  const set = page.getByRole('button', { name: '购买' }).first()
  await signedIn()
  // The three pages go through identical steps and differ in their buttons and in the text that
  // proves ownership. A button is given as its text, or as a locator where several look alike.
  for (const { address, buy, owned } of [
    { address: `${coursePage}?id=12102`, buy: ['立即报名'], owned: '去学习' },
    {
      address: '/packages/course/views/faceCourse/faceCourse?id=11602&goodsId=511602',
      buy: ['立即预约'],
      owned: '还未到签到时间',
    },
    {
      address: '/packages/course/views/pagesCourse/pagesCourse',
      buy: [set, '立即购买'],
      owned: '查看',
    },
  ]) {
    await open(address)
    for (const button of buy) await tap(button)
    await see('[默认]')
    // From here the school does not learn of payments, so the page returns to a school that still
    // regards the item as unpaid.
    await school.holdNews(true)
    await tap('立即结算')
    await tap('完成支付')
    await page.goBack()
    await tap('重新加载')
    await see('已付款，正在开通，请稍候')
    // A reload drops whatever the page held in memory. It must still know of the payment and not
    // offer the item again.
    await page.reload()
    await see('重新加载')
    // Nothing is tapped after the news is released, so the page has to notice the change by
    // itself.
    await school.holdNews(false)
    await gone('重新加载')
    await see(owned)
  }
  // One order for each of the three pages, so none was bought twice.
  expect(await posted(help, 'order/create')).toHaveLength(3)
})

journey('A course just paid is not paid in another window, unless it is refunded', async (help) => {
  const { page, signedIn, open, tap, see, school, anotherWindow } = help
  await signedIn()
  await open(`${coursePage}?id=12102`)
  // Both further windows load before the payment. They hold an outdated checkout and an outdated
  // offer, which must be corrected when they are used again.
  const other = await anotherWindow()
  await other.open(`${checkout}?isFromCourse=1&productId=512102&attrValueId=51210201`)
  await other.see('[默认]')
  const offer = await anotherWindow()
  await offer.open(`${coursePage}?id=12102`)
  await offer.see('立即报名')
  await school.holdNews(true)
  await page.bringToFront()
  await tap('立即报名')
  await payAndReturn(help)
  await see('重新加载')

  await other.page.bringToFront()
  await other.tap('立即结算')
  await other.see('已付款，正在开通，请稍候')
  await offer.page.bringToFront()
  // The offer is not reloaded; coming back to its window has to be enough to make it look again.
  await comeBack(offer.page)
  await offer.see('重新加载')
  await other.page.bringToFront()
  // From now on this window sees the order as refunded, which makes the course payable again. The
  // other windows keep the ordinary answer.
  await changeAnswers(other.page, `${shop}/order/detail`, (name, value) =>
    name === 'refundStatus' ? 2 : value,
  )
  // The first tap makes the window learn of the refund, and the second one orders. Waiting for the
  // answer in between keeps the second tap from acting on the old state.
  const refund = nextAnswer(other.page, /order\/detail/)
  await other.tap('立即结算')
  await refund
  await other.tap('立即结算')
  await other.tap('完成支付')
  // The first purchase and the one after the refund make two, so the tap that was turned down
  // created no order.
  expect(await posted(help, 'order/create')).toHaveLength(2)
})

journey('An older order of a course that was just paid is not paid as well', async (help) => {
  const { page, signedIn, open, tap, see, school } = help
  await signedIn()
  // Two orders for the same SKU are made in this sequence, the first abandoned and the second
  // paid, which leaves an unpaid older order behind.
  for (const [end, outcome] of [
    ['放弃支付', '支付失败'],
    ['完成支付', '支付成功'],
  ] as const) {
    await open(`${checkout}?isFromCourse=1&productId=512102&attrValueId=51210201`)
    await see('[默认]')
    await school.holdNews(true)
    await tap('立即结算')
    await tap(end)
    await see(outcome)
  }
  await open(orderList)
  // The index of each text is also the position of its button. The first is turned down as paid,
  // while the second still leads to payment, so the refusal does not cover the whole list.
  for (const [place, outcome] of ['已付款，正在开通，请稍候', '完成支付'].entries()) {
    await tap(page.getByText('立即付款').nth(place))
    await tap('微信支付')
    await see(outcome)
  }
})

// 微信支付 has a step in which the payer leaves after paying, named by `end`. 余额支付 has none, so its
// `end` is undefined.
for (const [way, end] of [
  ['微信支付', '已支付后离开，5秒后通知商户'],
  ['余额支付', undefined],
] as const)
  journey(`What ${way} was paying as the phone ended the app is not paid again`, async (help) => {
    const { page, signedIn, open, tap, see, school } = help
    const order = async () => {
      await open(`${checkout}?isFromCourse=1&productId=511703&attrValueId=51170301`)
      await see('[默认]')
    }
    await signedIn()
    await order()
    await tap('立即结算')
    await tap('放弃支付')
    await see('支付失败')
    await order()
    await tap(way)
    await school.holdNews(true)
    // For 余额支付 the answer is kept back for 30 seconds, so it is still outstanding when the app is
    // left. With 微信支付 it comes at once, because there the payer's departure causes the
    // uncertainty.
    await school.order({ path: `${shop}/pay/order`, answerAfter: end ? 0 : 30_000, times: 1 })
    await tap('立即结算')
    if (end) await tap(end)
    await expect.poll(() => posted(help, 'pay/order')).toHaveLength(2)
    // The requests come in the order they were sent: first the abandoned order, then the one that
    // was paid.
    const [older, paid] = await posted(help, 'pay/order')
    const atShop = () => askShop(help, `order/detail?orderNo=${paid.orderNo}`)
    // The page has no result to show, so the shop itself is asked. Opening the older order before
    // it counts the other as paid would test nothing.
    await expect.poll(atShop).toMatchObject({ paid: true })
    await open(`${orderPage}?order_id=${older.orderNo}`)
    await tap('立即付款')
    await tap(page.getByRole('button', { name: way }))
    await see('已付款，正在开通，请稍候')
  })
