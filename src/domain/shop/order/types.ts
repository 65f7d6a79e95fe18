import type { Id } from '@/store/types'
import type { PickupStore } from '../address/calls'

/** The activity that a purchase comes from has an id other than 0. */
export interface ActivityIds {
  seckillId?: Id
  bargainId?: Id
  combinationId?: Id
  /** The group that it joins. */
  pinkId?: Id
}

/** A line of an order, or of a purchase that has not been ordered yet. */
export interface OrderLine {
  /** Only in an order. */
  id?: Id
  productId: Id
  /** The id of its SKU. */
  unique: Id
  image: string
  storeName: string
  suk?: string
  price: Id
  cartNum: Id
  /** Whether the buyer has reviewed it. */
  isReply?: boolean
}

/** What a list of orders shows of a line. It does not name the product. */
export type ListedLine = Pick<OrderLine, 'image' | 'storeName' | 'suk' | 'price' | 'cartNum'>

interface OrderHead {
  /** Needed to receive, cancel or delete the order. */
  id: Id
  /** The order number, which all other requests use. */
  orderId: string
  createTime: string
  paid: boolean
  /** 0 to ship or pick up, 1 to receive, 2 to review, 3 done. */
  status: number
  /** 0 none, 1 and 3 in progress, 2 refunded. */
  refundStatus: number
  totalNum: number
  payPrice: Id
}

/** An order in a list, with its state and its kind as texts. */
export interface OrderRow extends OrderHead {
  orderInfoList?: ListedLine[] | null
  orderStatus: string
  activityType: string
}

export interface ShopOrder extends OrderHead, ActivityIds {
  orderInfoList?: OrderLine[] | null
  /** 1 means that it can be neither refunded nor bought again. */
  type: number
  orderStatusMsg: string
  statusPic?: string
  mark?: string | null

  payType: string
  payTypeStr: string
  payTime?: string | null
  proTotalPrice: Id
  payPostage: Id
  couponId: Id
  couponPrice: Id
  useIntegral: number
  deductionPrice: Id

  /** 1 delivery, 2 pickup. */
  shippingType: 1 | 2
  realName: string
  userPhone: string
  userAddress: string
  deliveryType?: 'express' | 'send' | 'fictitious' | null
  /** The carrier and the parcel's number, or the courier and their phone. */
  deliveryName?: string
  deliveryId?: string
  systemStore?: PickupStore | null
  verifyCode?: string

  /** Why the shop refused a refund. */
  refundReason?: string | null
  /** Why and when the buyer asked for one. */
  refundReasonWap?: string | null
  refundReasonWapExplain?: string | null
  refundReasonTime?: string | null
}

export interface OrderCounts {
  orderCount?: number
  sumPrice?: Id
  unPaidCount?: number
  unShippedCount?: number
  receivedCount?: number
  evaluatedCount?: number
  completeCount?: number
}

export interface RefundForm {
  /** The order number. */
  uni: string
  /** The chosen reason. */
  text: string
  refund_reason_wap_explain: string
  /** Addresses, joined by commas. */
  refund_reason_wap_img: string
}
