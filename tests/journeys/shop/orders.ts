/*
 * Follows orders after checkout: paying, cancelling, deleting, receiving, reviewing and refunding,
 * also while another window or device changes the same order. Most journeys sign in, open the list
 * or an order from it, act, and then check the tab counts, the page they land on or the posted
 * bodies. The counts rest on the member's starting orders, so the steps within a journey build on
 * each other and can't be reordered.
 */
import {
  checkout,
  openOrder,
  orderList,
  orderPage,
  posted,
  shop,
} from '../../browser/steps/checkout'
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { pick } from '../../browser/pick'

/**
 * Playwright matches a plain name as a part of the label, so '待付款' finds the tab whatever its
 * count, and '待付款 2' waits for that count.
 */
const tab = ({ page }: Help, name: string) => page.getByRole('tab', { name })

async function openOrderFrom(help: Help, tabName: string, goods: string) {
  await help.signedIn()
  await help.open(orderList)
  await openOrder(help, tabName, goods)
}

journey('Waiting orders are paid through the sheet, or cancelled', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  await signedIn()
  await open(orderList)
  // The second order costs more than the 128 in the balance, which is why the balance is refused
  // and Alipay has to pay.
  await tap(page.getByText('立即付款').nth(1))
  await tap('余额支付')
  await see('余额不足！')
  await tap('支付宝支付')
  await tap('完成支付')
  await see('支付成功')
  await gone('选择付款方式')
  await gone('无频闪护眼台灯')

  // The first order costs 78 and is paid from the balance. Together with the Alipay payment, the
  // unpaid count falls from 3 to 1, and 50 remain.
  await tap(page.getByText('立即付款').first())
  await tap('余额支付')
  await tab(help, '待付款 1').waitFor()
  await tap('立即付款')
  await see('可用余额:￥50.00')
  await tap('微信支付')
  await tap('模拟失败')
  await tap('确定')
  await gone('选择付款方式')

  await school.order({
    path: `${shop}/order/cancel`,
    body: { code: 500, msg: '稍后再试' },
    times: 1,
  })
  // The first cancellation meets the ordered refusal and the second goes through, so the order
  // must stay cancellable after a refusal.
  for (const outcome of ['稍后再试', '取消成功']) {
    await tap('取消订单')
    await see('确定取消该订单')
    await tap('确定')
    await see(outcome)
  }
  await see('暂无订单~')
  const channels = (await posted(help, 'pay/order')).map(({ payChannel }) => payChannel)
  expect(await posted(help, 'pay/order')).toContainEqual(expect.objectContaining({ appId: null }))
  // Four ways were tapped but three payments posted: the balance that did not suffice was stopped
  // before any request. The later balance payment goes out under 'appAliPay' as well.
  expect(channels).toEqual(['appAliPay', 'appAliPay', 'weixinAppAndroid'])
})

journey('After a failed payment the buyer can pay again, if any way is open', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  await signedIn()
  await open(orderList)
  await tap(page.getByText('立即付款').first())
  await tap('微信支付')
  await tap('模拟失败')
  await see('支付失败')
  // Going back from the failure has to close the sheet beneath it too, and the order must then
  // offer payment anew.
  await page.goBack()
  await gone('支付失败')
  await gone('选择付款方式')
  await tap(page.getByText('立即付款').first())
  await see('选择付款方式')

  const none = { payWeixinOpen: 0, aliPayStatus: 0, yuePayStatus: 0 }
  await school.order({ path: `${shop}/pay/config`, body: { code: 200, data: none } })
  // The reload makes the page read the payment settings again, now with every way switched off.
  await page.reload()
  await tap(page.getByText('立即付款').first())
  await see('暂无可用的支付方式')
})

journey('An order cancelled after its page has closed disappears from the list', async (help) => {
  const { page, at, tap, gone } = help
  await openOrderFrom(help, '待付款', '无频闪护眼台灯')
  const letThrough = await hold(page, `${shop}/order/cancel`)
  await tap('取消订单')
  await tap('确定')
  await page.goBack()
  await at(orderList)
  // The cancellation is still held, so the list rightly counts 3. After the release it must drop
  // to 2 although the page that sent the request has closed.
  await tab(help, '待付款 3').waitFor()
  await letThrough()
  await gone('无频闪护眼台灯')
  await tab(help, '待付款 2').waitFor()
})

journey('A deleted order leaves no gap before the next page', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(orderList)
  await tap(tab(help, '已完成 23'))
  await tap(page.getByText('删除订单').first())
  await tap('确定')
  await tab(help, '已完成 22').waitFor()
  // Wheel events go to whatever lies under the pointer, so it is placed over the list first.
  await page.mouse.move(200, 500)
  // Each round scrolls and counts again until all pages are in: 23 - 1 = 22. If the deletion made
  // the list skip an order at a page border, the count would stop at 21.
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 3000)
      return page.getByText('查看详情').count()
    })
    .toBe(22)
  await see('我也是有底线的')
})

journey('A parcel is followed, received, reviewed and bought again', async (help) => {
  const { page, at, tap, see, fill } = help
  await openOrderFrom(help, '待收货', '实训安全头盔')
  await tap('查看物流')
  await see('青鸟速运')
  await page.goBack()
  await tap('确认收货')
  await tap('确定')

  const placeholder = '商品满足你的期待么？说说你的想法，分享给想买的他们吧~'
  await tap(page.getByText('评价', { exact: true }).first())
  await tap('立即评价')
  await see('请填写你对宝贝的心得！')
  // The tags are typed on purpose: the review list must later show them as plain characters and
  // not as bold text.
  await fill(placeholder, '很结实 <b>推荐</b>')
  await tap(page.getByLabel('商品质量').getByLabel('4星'))
  await pick(help, '上传图片', 'a.png')
  // Sending before the upload is done could post the review without its picture.
  await page.getByAltText('已上传的图片').waitFor()
  await tap('立即评价')
  await see('已评价')
  await tap('评价')
  await fill(placeholder, '合手')
  await see('阻燃防护手套')
  await tap('立即评价')
  await tap('再次购买')
  await at(checkout)
  await see('共2件商品')
  // `toMatchObject` also compares the length of an array, so the empty review that was refused
  // must not have been posted. Scores that were not chosen go out as empty texts, and the pictures
  // as a JSON array in a text.
  expect(await posted(help, 'reply/add')).toMatchObject([
    { productScore: 4, serviceScore: '', unique: 310201, pics: expect.stringMatching(/^\[".+"]$/) },
    { productScore: '', pics: '', productId: 3103, sku: 'S' },
  ])

  await help.open('/packages/shop/pages/users/goods_comment_list/index?productId=3102')
  await see('很结实 <b>推荐</b>')
  await tap('差评(0)')
  await see('暂无评价')
})

journey('A refund that another window has applied for shows in place of the form', async (help) => {
  const { page, at, tap, see, anotherWindow } = help
  const refunds = '/packages/shop/pages/users/user_return_list/index'
  await openOrderFrom(help, '待发货', '教学听诊器')
  await tap('申请退款')
  await see('不想要了')
  const other = await anotherWindow()
  // `open` takes addresses without the `/mobile` prefix, so it is cut off. Both windows must show
  // the form before either sends it, or the second would never get to submit an outdated one.
  await other.open(page.url().split('/mobile')[1])
  await other.see('不想要了')
  await other.tap('提交申请')
  await other.at(refunds)
  await tap('提交申请')
  await see('该订单已申请退款')
  await at(refunds)
})

journey('A refund replaces its form, and changes the order', async (help) => {
  const { page, at, tap, see, gone } = help
  await openOrderFrom(help, '待发货', '教学听诊器')
  await tap('申请退款')
  await see('不想要了')
  await tap('提交申请')
  await at('/packages/shop/pages/users/user_return_list/index')
  await see('教学听诊器')
  // One step back has to reach the order itself; the form must no longer lie in between.
  await page.goBack()
  await at(orderPage)
  await see('退款原因：')
  await gone('核销信息')
  await gone('申请退款')
  expect(await posted(help, 'refund/apply')).toMatchObject([
    { text: '不想要了', refund_reason_wap_img: '' },
  ])
})

journey(
  'An order that shows stays, and one that the shop does not know leads away',
  async (help) => {
    const { page, open, at, tap, see, gone, school } = help
    await openOrderFrom(help, '待发货', '每周学习计划本')
    await tap('查看位置')
    await see('缺少经纬度信息无法查看地图！')
    // The refusal hits the refresh on coming back, when the order already shows. The message has
    // to pass and leave the page usable, unlike for an unknown order below.
    await school.order({ path: `${shop}/order/detail`, body: { code: 500, msg: '繁忙' }, times: 1 })
    await comeBack(page)
    await see('繁忙')
    await gone('繁忙')
    await tap('联系客服')
    await see('咨询客服')

    await open(`${orderPage}?order_id=1`)
    await see('订单不存在')
    await at('/views/me/me')
    await open(`${orderPage}?order_id=undefined`)
    await see('缺少参数')
    await at('/views/homes/home/home')
  },
)

journey('An order that the shop has cancelled meanwhile closes its page', async (help) => {
  const { page, open, tap, see, at, signedIn, anotherDevice } = help
  await signedIn()
  await open(orderList)
  await tap(page.getByText(/件商品，总金额/).first())
  await see('订单编号：')
  const other = await anotherDevice()
  // Unlike the other window above, this device signs in by itself.
  await other.signedIn()
  await other.open(page.url().split('/mobile')[1])
  await other.tap('取消订单')
  await other.tap('确定')
  await other.at('/views/me/me')
  // The first refusal must leave the page usable for a second try, which is why the cancellation
  // runs twice.
  for (const _ of [1, 2]) {
    await tap('取消订单')
    await tap('确定')
    await see('订单不存在')
  }
  await at('/views/me/me')
})
