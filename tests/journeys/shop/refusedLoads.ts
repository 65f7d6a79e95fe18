/*
 * Registers one journey per row of a table, in which a shop request is refused and the page must
 * not present the missing figure as a zero.
 */
import { journey } from '../../browser/journey'
import { groupBuyPage } from '../../browser/steps/activities'
import { courseCheckout, orderList, shop } from '../../browser/steps/checkout'

const reviews = '/packages/shop/pages/users/goods_comment_list/index?productId=4101'

/** The page, the refused request, what shows then, and a text that would be untrue. */
const refusals = [
  [courseCheckout, 'address/list', '繁忙', '设置收货地址'],
  [`${groupBuyPage}?id=7204`, 'reply/summary', '用户评价', /评价\(0\)|好评0%/],
  [reviews, 'reply/summary', '好评', /\(0\)|^0%/],
  [orderList, 'order/counts', '取消订单', /^0$/],
  ['/packages/shop/pages/users/user_sgin/index', 'sign/user', '已累计签到', /^0$/],
] as const

for (const [address, path, shown, untrue] of refusals)
  journey(`A refused ${path} does not show as ${untrue}`, async (help) => {
    const { open, see, gone, signedIn, school } = help
    await signedIn()
    await school.order({ path: `${shop}/${path}`, body: { code: 500, msg: '繁忙' } })
    await open(address)
    // Waiting for this text first matters: on a page that is still blank the untrue text would be
    // absent as well, and the next check would prove nothing.
    await see(shown)
    await gone(untrue)
  })
