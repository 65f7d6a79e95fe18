/*
 * Handles orders after they are placed: lists and counts, details, confirming receipt, cancelling,
 * deleting, refunds and reviews. Handlers that deal with a member's orders are built on forBuyer,
 * which updates them all before answering. The tab that tabOf derives from an order then decides
 * where it is listed and which steps are allowed. Changes are written straight onto the order and
 * its lines.
 */
import type { Context } from 'hono'
import type { RefundForm } from '../../../src/domain/shop/order/types'
import type { CommentForm } from '../../../src/domain/shop/review/calls'
import { forMember, ok, parametersOf } from '../../answers'
import type { Member } from '../../data/members'
import { orderOf, ordersOf, orderWithId } from '../../data/shop/orders/book'
import { undoOrder } from '../../data/shop/orders/placing'
import { catchUp, inAMinute } from '../../data/shop/orders/progress'
import { isVirtual, type Order } from '../../data/shop/orders/records'
import { orderDetail, orderRow, shownLine, tabOf } from '../../data/shop/orders/views'
import { yuan } from '../../data/shop/records'
import { reviewsOf } from '../../data/shop/reviews'
import { turnDown } from '../../data/shop/turnDown'
import { now } from '../../dates'
import { listed, shopArea } from '../../shopAnswers'

const refundReasons = ['不想要了', '拍错了', '收到商品破损', '商品与描述不符', '未按时发货', '其他']

/** Answers about the member's orders after bringing them up to date. */
const forBuyer = (answer: (context: Context, member: Member) => Response | Promise<Response>) =>
  forMember((context, member) => {
    // This must run before the answer, because tabOf is read from the order and an outdated one
    // could land under the wrong tab or be refused a step.
    ordersOf(member).forEach(catchUp)
    return answer(context, member)
  })

/** A step that only works for orders under this tab. */
const step = (tab: number, refusal: string, take: (order: Order) => void) =>
  forBuyer(async (context, member) => {
    const order = orderWithId(member, (await parametersOf(context)).id)
    // The refusal must come before take, which changes the order without further checks.
    if (tabOf(order) !== tab) turnDown(refusal)
    take(order)
    return ok(context)
  })

const detail = forBuyer((context, member) =>
  ok(context, orderDetail(orderOf(member, context.req.query('orderNo')))),
)

/**
 * Tabs and statuses are separate numberings: orderTake requires tab 2 and sets status 2, and
 * orderComment requires tab 3 and sets status 3. Do not compare one with the other.
 */
export default shopArea({
  getOrderList: forBuyer((context, member) => {
    const tab = Number(context.req.query('type'))
    const orders = ordersOf(member).filter((order) => tabOf(order) === tab)
    return listed(context, orders.map(orderRow))
  }),

  orderData: forBuyer((context, member) => {
    const orders = ordersOf(member)
    const count = (tab: number) => orders.filter((order) => tabOf(order) === tab).length
    // Orders whose tab is 0 or less enter neither orderCount nor sumPrice.
    const paid = orders.filter((order) => tabOf(order) > 0)
    return ok(context, {
      orderCount: paid.length,
      sumPrice: yuan(paid.reduce((sum, { price }) => sum + price.toPay, 0)),
      unPaidCount: count(0),
      unShippedCount: count(1),
      receivedCount: count(2),
      evaluatedCount: count(3),
      completeCount: count(4),
    })
  }),

  getOrderDetail: detail,
  orderTake: step(2, '该订单不能确认收货', (order) => (order.status = 2)),
  orderDel: step(4, '未完成的订单不能删除', (order) => (order.isGone = true)),
  orderCancel: step(0, '已支付的订单不能取消', (order) => {
    // This is the flag orderDel sets as well, but cancelling an unpaid order also has to pass
    // through undoOrder.
    order.isGone = true
    undoOrder(order)
  }),

  applyRefund: detail,
  ordeRefundReason: (context) => ok(context, refundReasons),
  orderRefundVerify: forBuyer(async (context, member) => {
    const form = await parametersOf<RefundForm>(context)
    const order = orderOf(member, form.uni)
    // Any existing refund blocks a second request, whatever its status.
    if (order.refund) turnDown('该订单已申请退款')
    if (!order.payTime || isVirtual(order)) turnDown('该订单不能退款')
    // The text must equal an entry of refundReasons exactly. ordeRefundReason sends the same list,
    // so what buyers can pick and what is accepted stay in step.
    if (!refundReasons.includes(form.text)) turnDown('请选择退款原因')
    const explanation = form.refund_reason_wap_explain
    order.refund = { status: 1, reason: form.text, explanation, time: now() }
    order.dueAt = inAMinute()
    return ok(context)
  }),

  orderProduct: forBuyer((context, member) => {
    const { orderId, uni } = context.req.query()
    // Despite its name, orderId is compared with the id of an order line. Lines of all the
    // member's orders are searched, and the SKU must match too.
    const line = ordersOf(member)
      .flatMap(({ lines }) => lines)
      .find(({ id, sku }) => id === Number(orderId) && sku.id === Number(uni))
    // Two fields are renamed for this reply: suk becomes sku, and price becomes truePrice.
    const { suk, price, ...shown } = shownLine(line ?? turnDown('订单商品不存在'))
    return ok(context, { ...shown, sku: suk, truePrice: price })
  }),

  orderComment: forBuyer(async (context, member) => {
    const form = await parametersOf<CommentForm>(context)
    const order = orderOf(member, form.orderNo)
    // Loose equality lets a SKU id sent as text match a numeric one.
    const line = order.lines.find(({ sku }) => sku.id == form.unique) ?? turnDown('订单商品不存在')
    if (line.isReply) turnDown('该商品已评价')
    if (tabOf(order) !== 3) turnDown('该订单不能评价')
    if (!form.comment) turnDown('请填写评价内容')
    // The newest review goes first. Scores of 4 and 5 average 4.5 and round to 5, and a missing or
    // zero score counts as 5. The review is built before unshift runs, so pics that are not valid
    // JSON throw before anything is stored.
    reviewsOf(line.product).unshift({
      id: line.id,
      nickname: member.nickname,
      avatar: member.avatar,
      score: Math.round(((form.productScore || 5) + (form.serviceScore || 5)) / 2),
      createTime: now(),
      sku: shownLine(line).suk,
      comment: form.comment,
      pics: JSON.parse(form.pics || '[]'),
      merchantReplyContent: '',
    })
    line.isReply = true
    // The line has to be marked first, or the last review would not complete the order. With two
    // lines, the first review leaves the status unchanged.
    if (order.lines.every(({ isReply }) => isReply)) order.status = 3
    return ok(context)
  }),
})
