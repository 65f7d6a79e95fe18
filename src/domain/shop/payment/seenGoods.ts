import type { CourseRow } from '@/domain/course/types'
import type { Id } from '@/store/types'
import { readMoment } from '@/util/dates'
import type { OrderLine, ShopOrder } from '../order/types'
import type { ProductDetail, ProductSku } from '../product/types'

/** Without the id of the SKU, because an activity has its own ids for the same SKUs. */
export interface Goods {
  productId: Id
  suk: string
  /** Null for ordinary goods. Undefined if this visit has not seen the product. */
  courseId?: Id | null
}

/** A line of an order or a checkout. */
export type Line = Pick<OrderLine, 'productId' | 'suk'>

/** A product without options has only this SKU. */
const onlySku = '默认'

/** The courses that this visit has seen for sale. Several products may sell the same one. */
const courses = new Map<string, ProductSku['relevanceCourseId']>()

export function noteCourses({ productValue }: Pick<ProductDetail, 'productValue'>) {
  for (const { productId, suk, relevanceCourseId } of Object.values(productValue ?? {}))
    courses.set(`${productId}/${suk}`, relevanceCourseId)
}

/** Adds what this visit knows of the courses. */
export const goodsOf = (lines: (Line & Partial<Goods>)[]): Goods[] =>
  lines.map(({ productId, suk: named, courseId }) => {
    const suk = named || onlySku
    const key = `${productId}/${suk}`
    return { productId, suk, courseId: courses.has(key) ? courses.get(key) : courseId }
  })

/** The school's books, which are courses to the shop. */
const books = new Set<string>()

export function noteBooks(listed?: Pick<CourseRow, 'courseId'>[] | null) {
  for (const book of listed ?? []) if (book?.courseId) books.add(String(book.courseId))
}

export const isBook = ({ courseId }: Goods) => books.has(String(courseId))

interface SeenOrder {
  orderNo: string
  goods: Goods[]
  isGroupBuy: boolean
  paidAt?: number
}

/** The orders that this visit has seen, so that a payment can be noted without another request. */
const orders = new Map<string, SeenOrder>()
export const seenOrder = (orderNo: string) => orders.get(orderNo)

type Noted = Pick<ShopOrder, 'orderId'> & { orderInfoList?: Line[] | null } & Partial<
    Pick<ShopOrder, 'paid' | 'payTime' | 'refundStatus' | 'combinationId'>
  >

export function noteOrder(order: Noted) {
  const { orderId, paid, payTime } = order
  if (order.refundStatus) return void orders.delete(orderId)
  const known = orders.get(orderId)
  // Whatever the phone's clock says, an order that was unpaid a moment ago has just been paid.
  const payMoment = known ? (known.paidAt ?? Date.now()) : (readMoment(payTime)?.getTime() ?? 0)
  orders.set(orderId, {
    orderNo: orderId,
    goods: goodsOf(order.orderInfoList ?? []),
    isGroupBuy: Number(order.combinationId) > 0,
    paidAt: paid ? payMoment : undefined,
  })
}
