import { config } from '@/config'
import { isIos } from '@/platform/device'
import { hideLoadingMask, modal } from '@/platform/feedback'
import { pagePath, topPage, type OpenPage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { orderPay } from '../checkout/calls'
import type { OrderPayResult, PayRequest, PayType } from '../checkout/types'
import { startPayment } from './startPayment'

type Way = OrderPayResult['payType']

export const channelOf = (payType: PayType) =>
  payType === 'alipay' ? 'appAliPay' : isIos() ? 'weixinAppIos' : 'weixinAppAndroid'

/** The page that asks the shop what has come of a payment. */
export const resultPath = (orderNo: string, way: Way) =>
  way === 'alipay'
    ? pagePath('/packages/shop/pages/users/alipay_return/alipay_return', {
        out_trade_no: orderNo,
        payChannel: 'appAlipay',
      })
    : pagePath('/packages/shop/pages/order_pay_status/index', {
        order_id: orderNo,
        ...(way === 'yue' && { status: 1 }),
      })

/** By order number. The shop may hear of them later, and until then calls them unpaid. */
export const paidByPhone = new Map<string, Way>()

type Asked = Pick<PayRequest, 'orderNo' | 'payType' | 'payChannel' | 'scene'>

/**
 * Pays an order from the balance or through the phone, and says so when that fails. Rejects when
 * the shop does not start the payment. Nobody who has left the page is asked for money.
 */
export async function payOrder(page: OpenPage, asked: Asked) {
  const { data } = await orderPay({
    appId: isIos() ? config.appId : '',
    appPackageName: isIos() ? '' : config.packageName,
    openId: getStorage<string>('openId') ?? '',
    ...asked,
  }).finally(() => {
    // The money may be gone also where the answer was lost.
    if (asked.payType === 'yue') void useRootStore().getUserInfo()
  })
  const way = data.payType
  if (way !== 'yue' && page !== topPage()) return { way, isPaid: false }
  try {
    await startPayment(data)
    paidByPhone.set(asked.orderNo, way)
    return { way, isPaid: true }
  } catch {
    hideLoadingMask()
    await modal({ content: '支付失败', showCancel: false })
    return { way, isPaid: false }
  }
}
