/*
 * Sends the requests of a purchase to the shop, from registering it to asking whether it was paid.
 * The `preOrderNo` from `preOrderApi` is what `loadPreOrderApi` needs, and `orderCreate` answers
 * with the kind of `orderNo` that the payment queries take. The two recharge calls return just the
 * part of `OrderPayResult` that belongs to their way of paying.
 */
import { refusal } from '@/request/outcome/failure'
import { callShop } from '@/request/shop/callShop'
import { schoolSells } from '@/store/schoolSells'
import type {
  LoadedPreOrder,
  OrderChoices,
  OrderForm,
  OrderPayResult,
  OrderPrice,
  PayConfig,
  PayRequest,
  PreOrderDetail,
  PreOrderType,
  RechargeOrder,
} from './types'

/** Every purchase starts with it. */
export async function preOrderApi(asked: {
  preOrderType: PreOrderType
  orderDetails: PreOrderDetail[]
}) {
  // Thrown before the purchase is sent. It counts as a refusal, so `getPreOrder` shows this text
  // and calls its `reload`, as it does when the shop refuses.
  if (!(await schoolSells())) throw refusal('该机构暂未开通线上支付服务')
  return callShop<{ preOrderNo: string }>('preOrderApi', asked)
}
export const loadPreOrderApi = (preOrderNo: string) =>
  callShop<LoadedPreOrder>('loadPreOrderApi', { preOrderNo })
export const postOrderComputed = (choices: OrderChoices) =>
  callShop<OrderPrice>('postOrderComputed', choices)
export const orderCreate = (form: OrderForm) => callShop<{ orderNo: string }>('orderCreate', form)

export const getPayConfig = () => callShop<PayConfig>('getPayConfig')
export const orderPay = (request: PayRequest) => callShop<OrderPayResult>('orderPay', request)

/** Both reject until the shop has heard of the payment. */
export const wechatQueryPayResult = (orderNo: string) =>
  callShop('wechatQueryPayResult', { orderNo })
export const alipayQueryPayResult = (orderNo: string) =>
  callShop('alipayQueryPayResult', { orderNo })

/** Both prepare a recharge of the balance. */
export const appWechat = (order: RechargeOrder & { from: string; type: 0 }) =>
  callShop<Pick<OrderPayResult, 'jsConfig'>>('appWechat', order)
export const alipayFull = (order: RechargeOrder & { from: string; payType: 'alipay' }) =>
  callShop<Pick<OrderPayResult, 'alipayRequest'>>('alipayFull', order)
