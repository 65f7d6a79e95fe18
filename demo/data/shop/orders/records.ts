import { HTTPException } from 'hono/http-exception'
import type { PickupStore } from '../../../../src/domain/shop/address/calls'
import type { PayType, PreOrderDetail } from '../../../../src/domain/shop/checkout/types'
import type { Member } from '../../members'
import type { HeldCoupon } from '../coupons'
import type { Product, Sku } from '../records'

export interface Line {
  product: Product
  sku: Sku
  /** Of one piece, for this buyer. */
  price: number
  cartNum: number
  /** The cart line that it comes from. */
  cartId?: number
}

export type ActivityKind = 'seckill' | 'bargain' | 'groupBuy'

/** The activity that a purchase comes from, with all that the app has said about it. */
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
  /** Only once it is paid. */
  payTime?: string
  /** 0 to ship or pick up, 1 to receive, 2 to review, 3 done. */
  status: number
  mark: string | null
  receiver: { realName: string; userPhone: string; userAddress: string }
  /** Where it is picked up. */
  store?: PickupStore
  delivery?: {
    deliveryType: 'express' | 'send' | 'fictitious'
    deliveryName?: string
    deliveryId?: string
  }
  /** `status`: 1 asked for, 3 granted, 2 paid back. */
  refund?: { status: number; reason: string; explanation: string; time: string }
  /** Why the shop has refused a refund. */
  refundRefusal?: string
  /** When the shop sends the goods or pays back, in milliseconds. Without it the order rests. */
  dueAt?: number
  /** Cancelled or deleted. */
  isGone?: boolean
}

/** Ends the call with the shop's refusal. */
export function turnDown(message: string): never {
  throw new HTTPException(500, { message })
}

export const piecesIn = ({ lines }: Purchase) =>
  lines.reduce((sum, { cartNum }) => sum + cartNum, 0)

export const isOfCourses = ({ lines }: Purchase) => lines.every(({ sku }) => sku.relevanceCourseId)

/** Videos and courses are not shipped, and neither refunded nor bought again. */
export const isVirtual = (purchase: Purchase) => Boolean(purchase.isVideo) || isOfCourses(purchase)
