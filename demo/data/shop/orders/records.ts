import type { PickupStore } from '../../../../src/domain/shop/address/calls'
import type { PayType, PreOrderDetail } from '../../../../src/domain/shop/checkout/types'
import type { Member } from '../../members'
import type { ActivityKind } from '../activities'
import type { HeldCoupon } from '../coupons'
import type { Product, Sku } from '../records'

export interface Line {
  product: Product
  sku: Sku
  /** The price of one piece for this buyer. */
  price: number
  cartNum: number
  /** The cart line that this was ordered from. */
  cartId?: number
}

/** The activity that a purchase belongs to, with everything that the app has sent about it. */
export interface FromActivity {
  kind: ActivityKind
  id: number
  detail: PreOrderDetail
}

export interface Purchase {
  member: Member
  lines: Line[]
  activity?: FromActivity
  isVideo?: boolean
}

export interface Price {
  goods: number
  freight: number
  coupon?: HeldCoupon
  couponFee: number
  points: number
  pointsFee: number
  toPay: number
}

export interface Order extends Purchase {
  id: number
  orderNo: string
  lines: (Line & { id: number; isReply?: boolean })[]
  price: Price
  createTime: string
  payType: PayType
  /** The way "yue" has taken study coins. */
  withCoins?: boolean
  /** Missing until the order is paid. */
  payTime?: string
  /** 0 to ship or pick up, 1 to receive, 2 to review, 3 completed. */
  status: number
  mark: string | null
  receiver: { realName: string; userPhone: string; userAddress: string }
  /** The store where the buyer picks it up. */
  store?: PickupStore
  delivery?: {
    deliveryType: 'express' | 'send' | 'fictitious'
    deliveryName?: string
    deliveryId?: string
  }
  /** `status`: 1 requested, 3 approved, 2 paid back. */
  refund?: { status: number; reason: string; explanation: string; time: string }
  /** Why the shop refused a refund. */
  refundRefusal?: string
  /** When the shop sends the goods or pays back, in milliseconds. Without it, nothing happens. */
  dueAt?: number
  /** Cancelled or deleted. */
  isGone?: boolean
}

export const piecesIn = ({ lines }: Purchase) =>
  lines.reduce((sum, { cartNum }) => sum + cartNum, 0)

export const isOfCourses = ({ lines }: Purchase) => lines.every(({ sku }) => sku.relevanceCourseId)

/** The shop does not ship videos and courses. Buyers cannot return them or order them again. */
export const isVirtual = (purchase: Purchase) => Boolean(purchase.isVideo) || isOfCourses(purchase)
