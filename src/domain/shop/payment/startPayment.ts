import { isIos } from '@/platform/device'
import { pay } from '@/platform/vendors/payment'
import type { OrderPayResult } from '../checkout/types'

/**
 * Has the phone pay what the shop has prepared. Rejects unless the phone says that it has;
 * `wasCancelled` tells who gave up. What the balance has paid needs nothing more.
 */
export async function startPayment({
  payType,
  jsConfig,
  alipayRequest,
}: Omit<OrderPayResult, 'orderNo'>) {
  if (payType === 'yue') return
  if (payType === 'alipay' && alipayRequest) return void (await pay('alipay', alipayRequest))
  if (payType !== 'weixin' || !jsConfig) throw new Error(`The app cannot pay by ${payType}`)
  await pay('wxpay', {
    appid: jsConfig.appId,
    noncestr: jsConfig.nonceStr,
    package: 'Sign=WXPay',
    partnerid: jsConfig.partnerid,
    prepayid: jsConfig.packages,
    timestamp: Number(jsConfig.timeStamp),
    sign: isIos() ? 'MD5' : jsConfig.paySign,
  })
}
