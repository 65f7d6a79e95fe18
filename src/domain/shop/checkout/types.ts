import type { Id } from '@/store/types'
import type { ActivityIds, OrderLine } from '../order/types'

export type PreOrderType = 'buyNow' | 'video' | 'shoppingCart' | 'again'

/**
 * What is bought: a product, a cart line or an earlier order, depending on the kind of purchase.
 */
export interface PreOrderDetail extends ActivityIds {
  attrValueId?: Id
  productId?: Id
  productNum?: number
  bargainUserId?: Id
  shoppingCartId?: Id
  orderNo?: string
  regionId?: Id
  regionName?: string
}

export interface OrderPrice {
  proTotalFee: Id
  freightFee: Id
  couponFee: Id
  /** The amount that the points take off. */
  deductionPrice: Id
  payFee: Id
  useIntegral: boolean
  usedIntegral: number
  surplusIntegral: number
}

interface PreOrder extends OrderPrice, ActivityIds {
  orderDetailList: OrderLine[]
  orderProNum: number
  /** The address that the shop proposes. */
  addressId?: Id
  userBalance: Id
  userIntegral: number
}

/** 1 if that way of paying is open. */
export interface PayConfig {
  payWeixinOpen: Id
  yuePayStatus: Id
  aliPayStatus: Id
}

export interface LoadedPreOrder extends PayConfig {
  orderInfoVo: PreOrder
  /** "true" if goods can be picked up at a store. */
  storeSelfMention: string
}

/** Everything that the price depends on. An id is 0 for none. */
export interface OrderChoices {
  preOrderNo: string
  addressId: Id
  couponId: Id
  useIntegral: boolean
  /** 1 delivery, 2 pickup. */
  shippingType: 1 | 2
}

export type PayType = 'weixin' | 'yue' | 'alipay'
export type PayChannel = 'weixinAppIos' | 'weixinAppAndroid' | 'appAliPay'

export interface OrderForm extends OrderChoices {
  payType: PayType
  payChannel: PayChannel
  mark: string
  /** The pickup store and the person who picks it up. */
  storeId: Id
  realName: string
  phone: string
}

export interface PayRequest {
  orderNo: string
  payType: PayType
  payChannel: PayChannel | ''
  appId: string | null
  appPackageName: string
  openId: string
  scene?: number
}

export interface OrderPayResult {
  orderNo: string
  payType: PayType | 'weixinh5'
  /** For WeChat. `packages` is the prepay id. */
  jsConfig?: {
    appId: string
    nonceStr: string
    partnerid: string
    packages: string
    timeStamp: Id
    paySign: string
  }
  /** The signed order for Alipay. */
  alipayRequest?: string
}

/** `rechar_id` is the quota's id, or 0 for an amount that the member has typed. */
export interface RechargeOrder {
  price: Id
  rechar_id: Id
}
