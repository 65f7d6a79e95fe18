/*
 * Submits shop forms whose answers get lost and checks that the app finds out what became of them
 * instead of reporting failure or sending twice. `lose` is called just before the decisive tap,
 * because it strikes the next request to its path. Results are read from the screen, from the shop
 * with `askShop`, or from the recorded requests with `posted`.
 */
import { expect, journey, type Help } from '../../browser/journey'
import { pick } from '../../browser/pick'
import { askShop, openOrder, orderList, posted, shop } from '../../browser/steps/checkout'

/**
 * Takes a path relative to `shop` and affects one request, so a repeat or a later check of the
 * same path is answered normally.
 */
const lose = ({ school }: Help, path: string) =>
  school.order({ path: `${shop}/${path}`, lose: 'gateway', times: 1 })

async function openOrderFrom(help: Help, tab: string) {
  await help.signedIn()
  await help.open(orderList)
  await openOrder(help, tab)
}

async function fillInAddress({ page, open, tap, fill, signedIn }: Help) {
  await signedIn('xinren')
  await open('/packages/shop/pages/users/user_address/index')
  await fill('请输入姓名', '新同学')
  await fill('请输入联系电话', '13800138001')
  await fill('请填写具体地址', '新民路8号')
  await tap('省，市，区')
  // The picker has to have settled on a district before 确认, or an incomplete region could be taken
  // over.
  await page.locator('.van-picker-column__item--selected', { hasText: '东城区' }).waitFor()
  await tap('确认')
}

journey(
  'A new address is added once, also where the shop cannot be asked at first',
  async (help) => {
    const { tap, see } = help
    await fillInAddress(help)
    await lose(help, 'address/edit')
    await lose(help, 'address/list')
    // The first save loses both its answer and the list that could settle the matter, so the
    // outcome stays open. The second try can ask the shop and ends in success.
    for (const outcome of ['结果尚未确认，请稍后再试', '添加成功']) {
      await tap('立即保存')
      await see(outcome)
    }
    // Asks the shop itself, since the page could hide a duplicate. Saving twice must leave one
    // address.
    expect((await askShop(help, 'address/list?page=1&limit=20')).list).toHaveLength(1)
  },
)

journey('A new address that is corrected after a lost answer is listed once', async (help) => {
  const { tap, see, fill } = help
  await fillInAddress(help)
  await lose(help, 'address/edit')
  await lose(help, 'address/list')
  await tap('立即保存')
  await see('结果尚未确认，请稍后再试')
  await fill('请填写具体地址', '新民路18号')
  // The correction must replace the address that the lost request stored. Two entries, or the old
  // 新民路8号, would fail the comparison below.
  await tap('立即保存')
  await see('添加成功')
  expect((await askShop(help, 'address/list?page=1&limit=20')).list).toMatchObject([
    { detail: '新民路18号' },
  ])
})

journey('A refund without an answer is found', async (help) => {
  await openOrderFrom(help, '待收货')
  await help.tap('申请退款')
  await help.see('不想要了')
  await help.fill('说说遇到的问题，有助于商家尽快处理（选填）', '买错了')
  // Leaving a form with text in it brings up a question, and 继续填写 returns to the form for the
  // submission.
  await help.tap('返回')
  await help.tap('继续填写')
  await lose(help, 'refund/apply')
  await help.tap('提交申请')
  await help.see('申请成功')
})

journey('A receipt and a review without an answer are found', async (help) => {
  const { page, tap, see, fill } = help
  await openOrderFrom(help, '待收货')
  await lose(help, 'order/take')
  await tap('确认收货')
  await tap('确定')
  await tap(page.getByText('评价', { exact: true }).first())
  await fill('商品满足你的期待么？说说你的想法，分享给想买的他们吧~', '很结实')
  await lose(help, 'reply/add')
  await tap('立即评价')
  await see('感谢您的评价!')
})

journey('An order whose cancellation got no answer cannot be paid any more', async (help) => {
  await openOrderFrom(help, '待付款')
  await lose(help, 'order/cancel')
  await help.tap('取消订单')
  await help.tap('确定')
  await help.at('/views/me/me')
})

journey('After an addition without an answer, the cart shows what it holds', async (help) => {
  const { open, tap, see, signedIn } = help
  await signedIn('xinren')
  await open('/packages/shop/pages/goods_details/index?id=1102')
  await tap('加入购物车')
  // Placed between the two taps: the first opens the sheet and the second sends the addition that
  // goes unanswered.
  await lose(help, 'cart/add')
  await tap('加入购物车')
  await see('网络异常，购物车中现有该商品1件')
  // One request shows that the app looked into the cart and did not add the product again.
  expect(await posted(help, 'cart/add')).toHaveLength(1)
})

journey('The mask of a slow picture disappears with its form', async (help) => {
  const { page, tap, see, gone, school } = help
  await openOrderFrom(help, '待收货')
  await tap('申请退款')
  // A minute's delay keeps the upload running while the journey leaves, so the mask can go only
  // because its form does.
  await school.order({ path: `${shop}/upload/image`, delay: 60_000 })
  await pick(help, '上传图片', 'a.png')
  await see('图片上传中')
  await page.goBack()
  await gone('图片上传中')
})
