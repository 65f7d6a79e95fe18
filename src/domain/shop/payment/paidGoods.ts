import type { CourseRow } from '@/domain/course/types'
import { noticeTime } from '@/platform/vendors/payment'
import { doubtAbout } from '@/request/outcome/doubt'
import { refusal } from '@/request/outcome/failure'
import { presentMember } from '@/request/signIn/presentMember'
import type { Id } from '@/store/types'
import { readMoment } from '@/util/dates'
import type { ShopOrder } from '../order/types'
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

type SeenOrder = Pick<ShopOrder, 'orderId' | 'orderInfoList'> &
  Partial<Pick<ShopOrder, 'paid' | 'payTime' | 'refundStatus'>>

/** In milliseconds. After this time something has gone wrong, and the goods are for sale again. */
const longestWait = 3600_000
const isYoungerThan =
  (time: number) =>
  ({ paidAt }: Paid) =>
    Date.now() < paidAt + time
const isRecent = isYoungerThan(longestWait)

/** Stays with the member who has paid, also over a restart. */
const paidBy = (member: string) => doubtAbout<Paid[]>('paidGoods', () => member)
const ownPaid = () => paidBy(presentMember()).note?.filter(isRecent) ?? []

/** A product without options has only this SKU. */
const onlySku = '默认'

/** The courses that this visit has seen for sale. Several products may sell the same one. */
const courses = new Map<string, ProductSku['relevanceCourseId']>()

export function noteCourses({ productValue }: Pick<ProductDetail, 'productValue'>) {
  for (const { productId, suk, relevanceCourseId } of Object.values(productValue ?? {}))
    courses.set(`${productId}/${suk}`, relevanceCourseId)
}

/** The orders that this visit has seen, so that a payment can be noted without another request. */
const seen = new Map<string, Omit<Paid, 'paidAt'> & { paidAt?: number }>()

export function noteOrder({ orderId, orderInfoList, paid, payTime, refundStatus }: SeenOrder) {
  const goods = (orderInfoList ?? []).map(({ productId, suk: named }) => {
    const suk = named || onlySku
    return { productId, suk, courseId: courses.get(`${productId}/${suk}`) }
  })
  const paidAt = paid ? (readMoment(payTime)?.getTime() ?? 0) : undefined
  seen.set(orderId, { orderNo: orderId, paidAt, goods })
  if (refundStatus) forgetPaidGoods(orderId)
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

export function forgetPaidGoods(orderNo: string) {
  const others = ownPaid().filter((one) => one.orderNo !== orderNo)
  if (others.length < ownPaid().length) paidBy(presentMember()).raise(others)
}

/**
 * Whether the member has paid for this course or one of these SKUs, and the school may not know that
 * yet.
 */
export const isJustPaid = (product?: Id | null, suks = [onlySku], course?: Id | null) =>
  ownPaid().some(({ goods }) =>
    goods.some(
      ({ productId, suk, courseId }) =>
        (course && courseId == course) || (productId == product && suks.includes(suk)),
    ),
  )

/** Ordinary goods can be bought again at once, so only a SKU that sells a course waits. */
export const isCourseJustPaid = (product: Id, { relevanceCourseId, suk }: ProductSku) =>
  Boolean(relevanceCourseId) && isJustPaid(product, [suk], relevanceCourseId)

/** Whether something that was paid in the last minute is not among these courses. */
export const isPaidMissing = (own: Pick<CourseRow, 'courseId' | 'goodsId'>[]) =>
  ownPaid()
    .filter(isYoungerThan(noticeTime))
    .some(
      ({ goods }) =>
        !goods.some(({ productId, courseId }) =>
          own.some((row) => row.courseId == courseId || row.goodsId == productId),
        ),
    )

/** Why something that was just paid can be neither used nor bought. */
export const stillOpening = refusal('已付款，正在开通，请稍候')
