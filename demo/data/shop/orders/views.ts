/*
 * Shapes orders, lines and prices into what the app expects, with amounts passed through yuan.
 * tabOf reduces refund, payment and status to one number, from which stateOf picks the texts.
 * Order rows and details share headOf and stateOf, so a list and its detail page agree on an
 * order's state. Nothing here changes an order.
 */
import type { OrderPrice } from '../../../../src/domain/shop/checkout/types'
import type { ListedLine, OrderRow, ShopOrder } from '../../../../src/domain/shop/order/types'
import { picture } from '../../pictures'
import { yuan } from '../records'
import { isVirtual, piecesIn, type Line, type Order, type Price, type Purchase } from './records'
import { idFields } from './trades'

/** The list that shows an order: a tab from 0 to 4, or -3 for refunds. */
export const tabOf = ({ refund, payTime, status }: Order) =>
  refund ? -3 : payTime ? status + 1 : 0

type State = [short: string, long: string, thing: string]

/**
 * tabOf is the index, so the order of the rows matters: an unpaid order takes row 0, and a paid
 * one with status 1 takes row 2.
 */
const states: State[] = [
  ['待付款', '订单已提交，请尽快付款', 'credit-card'],
  ['待发货', '商家正在备货，请耐心等待', 'package'],
  ['待收货', '商家已发货，请注意查收', 'delivery-truck'],
  ['待评价', '已收货，快去评价一下吧', 'memo'],
  ['已完成', '交易完成，感谢您的支持', 'party-popper'],
]

/**
 * Refunds must be handled before the lookup, because their tab of -3 has no row in the table.
 * Status 2 has its own text, and the other refund statuses share one.
 */
function stateOf(order: Order): State {
  if (order.refund?.status === 2) return ['已退款', '已为您退款，感谢您的支持', 'coin']
  if (order.refund) return ['退款中', '退款申请处理中，请耐心等待', 'coin']
  if (order.store && tabOf(order) === 1) return ['待核销', '请到门店出示核销码', 'package']
  return states[tabOf(order)]!
}

const activityNames = { seckill: '秒杀', bargain: '砍价', groupBuy: '拼团' }
const payNames = { weixin: '微信支付', yue: '余额支付', alipay: '支付宝支付' }

/**
 * Lines of a purchase that is not yet an order have no id or isReply, so both may be undefined
 * here.
 */
export const shownLine = (line: Line & Partial<Order['lines'][number]>) => ({
  id: line.id,
  productId: line.product.id,
  unique: line.sku.id,
  image: line.product.image,
  storeName: line.product.storeName,
  suk: line.sku.suk,
  price: yuan(line.price),
  cartNum: line.cartNum,
  isReply: line.isReply,
})

/**
 * The spread comes last to replace one of the zeros: a bargain with id 7 gives bargainId 7 and
 * leaves the other two at 0.
 */
export const activityIds = ({ activity }: Purchase) => ({
  seckillId: 0,
  bargainId: 0,
  combinationId: 0,
  pinkId: Number(activity?.detail.pinkId ?? 0),
  ...(activity && { [idFields[activity.kind]]: activity.id }),
})

/**
 * The caller must work out pointsLeft. It goes out as given, without taking off price.points.
 */
export const shownPrice = (price: Price, pointsLeft: number): OrderPrice => ({
  proTotalFee: yuan(price.goods),
  freightFee: yuan(price.freight),
  couponFee: yuan(price.couponFee),
  deductionPrice: yuan(price.pointsFee),
  payFee: yuan(price.toPay),
  useIntegral: price.points > 0,
  usedIntegral: price.points,
  surplusIntegral: pointsLeft,
})

/**
 * The status cannot tell whether an order is paid, since tabOf ignores it until payTime is set.
 * That is why paid goes out too.
 */
const headOf = (order: Order) => ({
  id: order.id,
  orderId: order.orderNo,
  createTime: order.createTime,
  paid: Boolean(order.payTime),
  status: order.status,
  refundStatus: order.refund?.status ?? 0,
  totalNum: piecesIn(order),
  payPrice: yuan(order.price.toPay),
})

const listedLine = (line: Order['lines'][number]): ListedLine => {
  // Picks the fields by name, so that ids and isReply stay out of the list.
  const { image, storeName, suk, price, cartNum } = shownLine(line)
  return { image, storeName, suk, price, cartNum }
}

export const orderRow = (order: Order): OrderRow => ({
  ...headOf(order),
  orderInfoList: order.lines.map(listedLine),
  orderStatus: stateOf(order)[0],
  activityType: order.activity ? activityNames[order.activity.kind] : order.store ? '核销' : '普通',
})

/**
 * refundReason carries the shop's refusal, while the refundReasonWap fields carry what the buyer
 * wrote. verifyCode stays empty until an order for pickup is paid.
 */
export function orderDetail(order: Order): ShopOrder {
  const { price, store, refund } = order
  const [, orderStatusMsg, thing] = stateOf(order)
  return {
    ...headOf(order),
    orderInfoList: order.lines.map(shownLine),
    ...activityIds(order),
    ...order.receiver,
    ...order.delivery,
    type: isVirtual(order) ? 1 : 0,
    orderStatusMsg,
    statusPic: picture('ware', { thing }),
    mark: order.mark,
    payType: order.payType,
    payTypeStr: order.withCoins ? '学币支付' : payNames[order.payType],
    payTime: order.payTime ?? null,
    proTotalPrice: yuan(price.goods),
    payPostage: yuan(price.freight),
    couponId: price.coupon?.id ?? 0,
    couponPrice: yuan(price.couponFee),
    useIntegral: price.points,
    deductionPrice: yuan(price.pointsFee),
    shippingType: store ? 2 : 1,
    systemStore: store ?? null,
    verifyCode: store && order.payTime ? String(order.id * 1_000_003) : '',
    refundReason: order.refundRefusal ?? null,
    refundReasonWap: refund?.reason ?? null,
    refundReasonWapExplain: refund?.explanation ?? null,
    refundReasonTime: refund?.time ?? null,
  }
}
