import type { PickupStore, ShopAddress } from '@/domain/shop/address/calls'
import type { PayType } from '@/domain/shop/checkout/types'
import type { ShopCoupon } from '@/domain/shop/coupon/calls'
import { noWaysText } from '@/domain/shop/payment/payWays'
import { isIos } from '@/platform/system'
import { isWholeName, nameText } from '@/util/personName'
import { isPhone } from '@/util/phone'

/** What the buyer has chosen and typed. */
export interface Choices {
  /** 0 for delivery, 1 for pickup. */
  shippingType: 0 | 1
  addressInfo?: ShopAddress
  system_store?: PickupStore
  contacts: string
  contactsTel: string
  coupon?: ShopCoupon
  useIntegral: boolean
  mark: string
  payType: PayType
}

export const firstChoices = (): Choices => ({
  shippingType: 0,
  contacts: '',
  contactsTel: '',
  useIntegral: false,
  mark: '',
  payType: isIos() ? 'yue' : 'weixin',
})

/** A text to show, after the card that it is about. */
export type Fault = [card: 'destination' | 'options' | 'pay', text: string]

/**
 * The first reason why these choices cannot be ordered. Reports a missing store only if
 * `areStoresKnown`.
 */
export function faultOf(
  choices: Choices,
  listedWays: PayType[],
  areStoresKnown: boolean,
): Fault | undefined {
  const { payType, shippingType, addressInfo, contacts, contactsTel, system_store } = choices
  if (!listedWays.length) return ['pay', noWaysText]
  if (!listedWays.includes(payType)) return ['pay', '请选择支付方式']
  if (shippingType === 0) return addressInfo ? undefined : ['destination', '请选择收货地址']
  const name = nameText(contacts)
  if (!name || !contactsTel) return ['options', '请填写联系人或联系人电话']
  if (!isPhone(contactsTel)) return ['options', '请填写正确的手机号']
  if (!isWholeName(name)) return ['options', '请填写您的真实姓名']
  if (system_store) return undefined
  return ['destination', areStoresKnown ? '暂无门店,请选择其他方式' : '请选择自提门店']
}
