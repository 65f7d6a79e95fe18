import type { CourseRow } from '@/domain/course/types'
import { noticeTime } from '@/platform/vendors/noticeTime'
import { doubtAbout } from '@/request/outcome/doubt'
import { refusal, type Failure } from '@/request/outcome/failure'
import { presentMember } from '@/request/signIn/presentMember'
import { ageOf } from '@/util/ageOf'
import type { Id } from '@/store/types'
import type { ProductSku } from '../product/types'
import { goodsOf, isBook, seenOrder, type Goods, type Line } from './seenGoods'

interface Paid {
  orderNo: string
  paidAt: number
  goods: Goods[]
  /** The school may open these goods only when the group is full. */
  isGroupBuy?: boolean
}

const hour = 3600_000
/** After this time something has gone wrong, and the goods are for sale again. */
const isRecent = ({ paidAt, isGroupBuy }: Paid) => ageOf(paidAt) < (isGroupBuy ? 24 : 1) * hour

/** Stays with the member who has paid, also over a restart. */
const paidBy = (member: string) => doubtAbout<Paid[]>('paidGoods', () => member)
const ownPaid = () => paidBy(presentMember()).note?.filter(isRecent) ?? []
/** Without books, which can be bought again at once. */
const goodsIn = (paid: Paid[]) =>
  paid
    .flatMap(({ goods, isGroupBuy }) => goodsOf(goods).map((one) => ({ ...one, isGroupBuy })))
    .filter((one) => !isBook(one))

/** Another window of the member may have paid, too. */
export const renewPaidGoods = () => paidBy(presentMember()).renew()

/**
 * The shop passes a payment on to the school, which takes seconds or minutes. Until then, the
 * school offers the course again.
 */
export function notePaidGoods(orderNo: string, payer = presentMember()) {
  const order = seenOrder(orderNo)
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
 * For goods that the school will never open. Their order stays known, because the result of its
 * payment would note them again when it is opened anew.
 */
export function freePaidGoods(orderNo: string) {
  const freed = ownPaid().map((one) => (one.orderNo === orderNo ? { ...one, goods: [] } : one))
  if (goodsIn(freed).length < goodsIn(ownPaid()).length) paidBy(presentMember()).raise(freed)
}

/** Without a `suk`, this stands for all SKUs of the product. */
interface Sold {
  productId?: Id | null
  suk?: string
  courseId?: Id | null
}

const findPaid = (sold: Sold) =>
  goodsIn(ownPaid()).find(
    ({ productId, suk, courseId }) =>
      (sold.courseId && courseId == sold.courseId) ||
      (productId == sold.productId && suk === (sold.suk ?? suk)),
  )

const stillOpening = refusal('已付款，正在开通，请稍候')
const awaitsGroup = refusal(`${stillOpening.reason}\n拼团的课程在成团后开通`)

/**
 * Why something can be neither used nor bought: the member has paid for it, or for another SKU that
 * sells the same course, and the school may not know that yet.
 */
export function whyOpening(sold: Sold) {
  const paid = findPaid(sold)
  return paid && (paid.isGroupBuy ? awaitsGroup : stillOpening)
}

/** Whether a page that shows this failure has to ask the school again. */
export const isOpening = (failure?: Failure) =>
  failure === awaitsGroup ? 'for hours' : failure === stillOpening

/** Ordinary goods can be bought again at once, so only a SKU that sells a course waits. */
export const whyCourseOpening = (
  productId: Id,
  { relevanceCourseId: courseId, suk }: ProductSku,
) => (Number(courseId) ? whyOpening({ productId, suk, courseId }) : undefined)

/** What the member has just paid that these lines would sell again. */
export const justPaidOf = (lines: Line[]) => goodsOf(lines).flatMap((line) => findPaid(line) ?? [])

/** Whether a course that was paid in the last minute is not among these. */
export function isPaidMissing(own: Pick<CourseRow, 'courseId' | 'goodsId'>[]) {
  const missing = goodsIn(ownPaid().filter(({ paidAt }) => ageOf(paidAt) < noticeTime)).filter(
    ({ productId, courseId }) =>
      courseId !== null && !own.some((row) => row.courseId == courseId || row.goodsId == productId),
  )
  if (missing.length === 0) return false
  return missing.every(({ isGroupBuy }) => isGroupBuy) ? 'for hours' : true
}

/** The numbers of the orders for which the member still waits. */
export async function openingOrders() {
  await renewPaidGoods()
  return ownPaid().flatMap(({ orderNo, goods }) => (goods.length > 0 ? orderNo : []))
}
