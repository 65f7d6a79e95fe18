/*
 * Builds the sample orders of one member from short rows of a state, SKU ids and extra fields. The
 * position of a row sets its dates and parcel number, and its SKUs and activity set the prices.
 * The ids of bargains and groups in the rows have to agree with the sample data of those offers,
 * because both sides look each other up by them.
 */
import { dayAhead } from '../../../dates'
import { memberWithId } from '../../members'
import { activities, type ActivityKind } from '../activities'
import { listedProducts, productWithId, skuWithId } from '../products'
import { stores } from '../stores'
import { priceOf } from './pricing'
import type { Line, Order } from './records'

/**
 * Both 'unpaid' and 0 become status 0. The difference is that an unpaid order has no payTime.
 */
type Row = [state: 'unpaid' | 0 | 1 | 2 | 3, skus: number[], more?: Partial<Order>]

const from = (kind: ActivityKind, id: number, detail = {}) => ({ activity: { kind, id, detail } })

const refund = (status: number, reason: string, explanation = '') => ({
  refund: { status, reason, explanation, time: dayAhead(-1, '09:30:12') },
})

const courier = { deliveryType: 'send', deliveryName: '周师傅', deliveryId: '13900139000' } as const

/**
 * The serial 2 gives 7310000000 + 2 * 7919, so the id is QN7310015838.
 */
export const parcel = (serial: number) =>
  ({
    deliveryType: 'express',
    deliveryName: '青鸟速运',
    deliveryId: `QN${7_310_000_000 + serial * 7919}`,
  }) as const

/** A SKU that appears twice in a row was bought twice. */
const rows = (): Row[] => [
  ['unpaid', [110201, 150101], { mark: '工作日白天家里没人，请放到小区东门的快递柜，谢谢！' }],
  ['unpaid', [420101], { payType: 'alipay' }],
  ['unpaid', [230101], { store: stores[0], ...from('bargain', 7306, { bargainUserId: 3 }) }],
  [0, [110101, 210101, 210101], { mark: '请尽快发货' }],
  [0, [320101], { store: stores[0] }],
  [0, [220501], { store: stores.find(({ dayTime, latitude }) => !dayTime && !latitude) }],
  [0, [120301], from('groupBuy', 7203, { pinkId: 1 })],
  [1, [310201, 310301]],
  [1, [310101], { delivery: courier, refundRefusal: '商品已在配送途中，请签收后再申请' }],
  [1, [320201], { delivery: { deliveryType: 'fictitious' }, isVideo: true }],
  [2, [120201, 150201], { payType: 'yue' }],
  [2, [410101], from('seckill', 7105)],
  [0, [130201], refund(1, '拍错了', '想要的是另一本，麻烦取消。')],
  [1, [230201], refund(3, '不想要了')],
  [2, [50301], refund(2, '收到商品破损', '杯盖有裂痕，已拍照。')],
  [3, [50201]],
  [3, [420101], from('bargain', 7303, { bargainUserId: 4 })],
  [3, [410102], from('groupBuy', 7204, { pinkId: 2 })],
  // With these, the orders fill more than one page.
  ...listedProducts()
    .slice(10, 30)
    .map(({ skus }): Row => [3, [skus[0]!.id]]),
]

function lineOf(skuId: number, cartNum: number, activityId?: number): Line {
  // A SKU id is its product's id followed by two digits: 110201 belongs to product 1102, and 50301
  // to 503. A SKU that breaks this pattern would not find its product.
  const product = productWithId(Math.floor(skuId / 100))!
  const sku = skuWithId(product, skuId)!
  // The activity's price replaces the SKU's own. Without an activity id nothing matches, and the
  // SKU's price stays.
  const price = activities.find(({ id }) => id === activityId)?.price ?? sku.price
  return { product, sku, price, cartNum }
}

/** The orders that 林小满 has placed so far, newest first. */
export const pastOrders = () =>
  rows().map(([state, skus, more = {}], place) => {
    const member = memberWithId(1001)!
    // The set keeps one line for each SKU, and the filter counts the pieces: [110101, 210101,
    // 210101] gives two lines with 1 and 2 pieces.
    const lines = [...new Set(skus)].map((id) =>
      lineOf(id, skus.filter((other) => other === id).length, more.activity?.id),
    )
    const status = state === 'unpaid' ? 0 : state
    // Each row is two days older than the one before: -1, -3, -5. The times below use 10 + place
    // as the minute, which stays valid for up to 50 rows.
    const day = -1 - place * 2
    // The row's extra fields are spread after the defaults, so a row can replace the payment type,
    // the note or the parcel. The lines come last and always win.
    return {
      member,
      status,
      price: priceOf({ member, ...more, lines }, { shippingType: more.store ? 2 : 1 }),
      createTime: dayAhead(day, `20:${10 + place}:05`),
      payTime: state === 'unpaid' ? undefined : dayAhead(day, `20:${10 + place}:41`),
      payType: 'weixin' as const,
      mark: null,
      receiver: {
        realName: '林小满',
        userPhone: '13800138000',
        userAddress: '浙江省杭州市西湖区文三路阳光小区3号楼',
      },
      delivery: status > 0 ? parcel(place) : undefined,
      ...more,
      lines,
    }
  })
