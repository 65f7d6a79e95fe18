import { reactive } from 'vue'
import { doubtAbout } from '@/request/outcome/doubt'
import { failureOf } from '@/request/outcome/failure'
import { noticeTime } from '@/platform/vendors/noticeTime'
import { ageOf } from '@/util/ageOf'
import type { PayType } from '../checkout/types'
import { getOrderDetail } from '../order/calls'
import type { ShopOrder } from '../order/types'
import { renewBalance } from './balance'
import { notePaidGoods } from './paidGoods'
import { payWays } from './payWays'

interface Payment {
  way: PayType
  /**
   * The phone has reported success. The shop may hear of it later, and until then calls the order
   * unpaid.
   */
  isPaidByPhone?: boolean
  /** When the page gave up waiting, because the phone had reported no result. */
  leftAt?: number
}

export const paymentDoubt = (orderNo: string) => doubtAbout<Payment>(`payment/${orderNo}`)

/** The numbers of the orders whose payment has begun. The phone may end the app during one. */
const begun = doubtAbout<string[]>('begunPayments')
export const unsurePayments = () => (begun.note ?? []).filter((one) => paymentDoubt(one).note)
export const noteBegun = (orderNo: string) => begun.raise([...unsurePayments(), orderNo])

/** Pages may still show these as unpaid, because of an older answer. */
const knownAsPaid = reactive(new Set<string>())

export function notePaid(orderNo: string) {
  knownAsPaid.add(orderNo)
  notePaidGoods(orderNo)
  paymentDoubt(orderNo).settle()
}

/** The phone may report a payment late. If the shop has confirmed it by then, nothing is in doubt. */
export function notePaidByPhone(orderNo: string, way: Payment['way'], payer: string) {
  notePaidGoods(orderNo, payer)
  if (!knownAsPaid.has(orderNo)) paymentDoubt(orderNo).raise({ way, isPaidByPhone: true }, payer)
}

/** Whether an order that the shop calls unpaid can be paid or cancelled. */
export const isDue = (orderNo: string) => !knownAsPaid.has(orderNo) && !paymentDoubt(orderNo).note

export const unsureTitle = '支付确认中'
/** A payment that the phone has reported stays in doubt until the shop hears of it. */
export const unsureAdvice = '已扣款却迟迟未确认，请联系客服'

/** Replaces the shop's "待付款" and similar texts. */
export const unsureState = ({ orderId, paid }: Pick<ShopOrder, 'orderId' | 'paid'>) =>
  !paid && paymentDoubt(orderId).isOpen ? unsureTitle : undefined

async function hasArrived(orderNo: string, { way, isPaidByPhone, leftAt = 0 }: Payment) {
  const { vendor } = payWays[way]
  const isPaid = await getOrderDetail(orderNo).then(
    ({ data }) => data.paid,
    (reason) => {
      // The shop no longer shows an order that it has cancelled, but the vendor's answer counts.
      if (!vendor || failureOf(reason).kind !== 'refused') throw reason
      return false
    },
  )
  if (isPaid || !vendor) return isPaid
  try {
    await vendor.query(orderNo)
    return true
  } catch (reason) {
    const mayCome = isPaidByPhone || ageOf(leftAt) < noticeTime
    if (mayCome || failureOf(reason).kind !== 'refused') throw reason
    return false
  }
}

/** Asks whether a payment in doubt was made. Rejects while the shop cannot say. */
export const findOutPayment = (orderNo: string) =>
  paymentDoubt(orderNo).findOut(async (payment) => {
    if (!(await hasArrived(orderNo, payment))) return false
    knownAsPaid.add(orderNo)
    notePaidGoods(orderNo)
    if (payment.way === 'yue') renewBalance()
    return true
  })
