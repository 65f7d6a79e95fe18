import type { CourseRow } from '@/domain/course/types'
import { noticeTime } from '@/platform/vendors/noticeTime'
import { doubtAbout } from '@/request/outcome/doubt'
import { refusal } from '@/request/outcome/failure'
import { presentMember } from '@/request/signIn/presentMember'
import type { Id } from '@/store/types'
import { ageOf } from '@/util/ageOf'
import { readMoment } from '@/util/dates'
import type { OrderLine, ShopOrder } from '../order/types'
import type { ProductDetail, ProductSku } from '../product/types'

/** Without the id of the SKU, because an activity has its own ids for the same SKUs. */
interface Goods {
  productId: Id
  suk: string
  courseId?: Id | null
}

interface Paid {
  orderNo: string
  paidAt: number
  goods: Goods[]
}

/** A line of an order or a checkout. */
export type Line = Pick<OrderLine, 'productId' | 'suk'>

type SeenOrder = Pick<ShopOrder, 'orderId'> & { orderInfoList?: Line[] | null } & Partial<
    Pick<ShopOrder, 'paid' | 'payTime' | 'refundStatus'>
  >

/** In milliseconds. After this time something has gone wrong, and the goods are for sale again. */
const longestWait = 3600_000
const isRecent = ({ paidAt }: Paid) => ageOf(paidAt) < longestWait

/** Stays with the member who has paid, also over a restart. */
const paidBy = (member: string) => doubtAbout<Paid[]>('paidGoods', () => member)
const ownPaid = () => paidBy(presentMember()).note?.filter(isRecent) ?? []

/** A product without options has only this SKU. */
const onlySku = '默认'

/** The courses that this visit has seen for sale. Several products may sell the same one. */
const courses = new Map<string, ProductSku['relevanceCourseId']>()

export function noteCourses({ productValue }: Pick<ProductDetail, 'productValue'>) {
  for (const { productId, suk, relevanceCourseId } of Object.values(productValue ?? {}))
    courses.set(`${productId}/${suk}`, relevanceCourseId ?? null)
}

function goodsOf(lines: Line[]): Goods[] {
  return lines.map(({ productId, suk: named }) => {
    const suk = named || onlySku
    return { productId, suk, courseId: courses.get(`${productId}/${suk}`) }
  })
}

/** The orders that this visit has seen, so that a payment can be noted without another request. */
const seen = new Map<string, Omit<Paid, 'paidAt'> & { paidAt?: number }>()

export function noteOrder({ orderId, orderInfoList, paid, payTime, refundStatus }: SeenOrder) {
  if (refundStatus) {
    seen.delete(orderId)
    return forgetPaidGoods(orderId)
  }
  const known = seen.get(orderId)
  // Whatever the phone's clock says, an order that was unpaid a moment ago has just been paid.
  const payMoment = known ? (known.paidAt ?? Date.now()) : (readMoment(payTime)?.getTime() ?? 0)
  const goods = goodsOf(orderInfoList ?? [])
  seen.set(orderId, { orderNo: orderId, paidAt: paid ? payMoment : undefined, goods })
}

/**
 * The shop passes a payment on to the school, which takes seconds or minutes. Until then, the
 * school offers the course again.
 */
export function notePaidGoods(orderNo: string, payer = presentMember()) {
  const order = seen.get(orderNo)
  const known = paidBy(payer).note ?? []
  if (!order || known.some((one) => one.orderNo === orderNo)) return
  const paid = { ...order, paidAt: order.paidAt ?? Date.now() }
  if (isRecent(paid)) paidBy(payer).raise([...known.filter(isRecent), paid])
}

/** What an order contains, if this visit has seen it. */
export const goodsOfOrder = (orderNo: string): Line[] | undefined => seen.get(orderNo)?.goods

export function forgetPaidGoods(orderNo: string) {
  const others = ownPaid().filter((one) => one.orderNo !== orderNo)
  if (others.length < ownPaid().length) paidBy(presentMember()).raise(others)
}

/** Finds one of these SKUs, or another one that sells the same course, in what was just paid. */
const findPaid = (product?: Id | null, suks = [onlySku], course?: Id | null) =>
  ownPaid()
    .flatMap(({ goods }) => goods)
    .find(
      ({ productId, suk, courseId }) =>
        (course && courseId == course) || (productId == product && suks.includes(suk)),
    )

/** Whether the member has paid for it, and the school may not know that yet. */
export const isJustPaid = (...sold: Parameters<typeof findPaid>) => findPaid(...sold) !== undefined

/** Ordinary goods can be bought again at once, so only a SKU that sells a course waits. */
export const isCourseJustPaid = (product: Id, { relevanceCourseId, suk }: ProductSku) =>
  Boolean(relevanceCourseId) && isJustPaid(product, [suk], relevanceCourseId)

/** Those of these lines that the member has just paid, with the course that they sell. */
export const justPaidOf = (lines: Line[]) =>
  goodsOf(lines).flatMap((line) => {
    const paid = findPaid(line.productId, [line.suk], line.courseId)
    return paid ? [{ ...line, courseId: line.courseId ?? paid.courseId }] : []
  })

/** Whether a course that was paid in the last minute is not among these. */
export const isPaidMissing = (own: Pick<CourseRow, 'courseId' | 'goodsId'>[]) =>
  ownPaid()
    .filter(({ paidAt }) => ageOf(paidAt) < noticeTime)
    .flatMap(({ goods }) => goods)
    .some(
      ({ productId, courseId }) =>
        courseId !== null &&
        !own.some((row) => row.courseId == courseId || row.goodsId == productId),
    )

/** The numbers of the orders for which the member still waits, also those of another window. */
export async function openingOrders() {
  await paidBy(presentMember()).renew()
  return ownPaid().map(({ orderNo }) => orderNo)
}

/** Why something that was just paid can be neither used nor bought. */
export const stillOpening = refusal('已付款，正在开通，请稍候')
