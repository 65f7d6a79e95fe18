import { callShop } from '@/request/shop/callShop'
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
} from './types'

export const preOrderApi = (asked: {
  preOrderType: PreOrderType
  orderDetails: PreOrderDetail[]
}) => callShop<{ preOrderNo: string }>('preOrderApi', asked)
export const loadPreOrderApi = (preOrderNo: string) =>
  callShop<LoadedPreOrder>('loadPreOrderApi', { preOrderNo })
export const postOrderComputed = (choices: OrderChoices) =>
  callShop<OrderPrice>('postOrderComputed', choices)
export const orderCreate = (form: OrderForm) => callShop<{ orderNo: string }>('orderCreate', form)

export const getPayConfig = () => callShop<PayConfig>('getPayConfig')
export const orderPay = (request: PayRequest) => callShop<OrderPayResult>('orderPay', request)

/** Both reject for as long as the shop has not heard of the payment. */
export const wechatQueryPayResult = (orderNo: string) =>
  callShop('wechatQueryPayResult', { orderNo })
export const alipayQueryPayResult = (orderNo: string) =>
  callShop('alipayQueryPayResult', { orderNo })
