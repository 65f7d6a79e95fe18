import { config } from '@/config'
import { isIos } from '@/platform/device'
import { hideLoadingMask, modal } from '@/platform/feedback'
import { pagePath } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { isUnheard } from '@/request/outcome/failure'
import { presentMember } from '@/request/signIn/presentMember'
import { orderPay } from '../checkout/calls'
import type { OrderPayResult, PayRequest, PayType } from '../checkout/types'
import { forgetBalance, renewBalance } from './balance'
import { payByPhone } from './payByPhone'
import { notePaid, notePaidByPhone, paymentDoubt } from './paymentDoubt'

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

type Asked = Pick<PayRequest, 'orderNo' | 'payType' | 'payChannel' | 'scene'> &
  Partial<Pick<PayRequest, 'appId'>>

const askShop = (asked: Asked) =>
  orderPay({
    appId: isIos() ? config.appId : '',
    appPackageName: isIos() ? '' : config.packageName,
    openId: getStorage<string>('openId') ?? '',
    ...asked,
  })

/** Only here the call itself moves money, also where its answer is lost. */
function payFromBalance(asked: Asked) {
  forgetBalance()
  return paymentDoubt(asked.orderNo)
    .during({ way: 'yue' }, () => askShop(asked))
    .finally(renewBalance)
}

/**
 * Pays an order from the balance or through the phone, and says so when that fails. Rejects when
 * the shop does not start the payment. Nobody who has gone back meanwhile, so that it `isWanted` no
 * more, is asked for money. Where the phone never says what came of it, the payment is in doubt.
 */
export async function payOrder(isWanted: () => boolean, asked: Asked) {
  const { data } = await (asked.payType === 'yue' ? payFromBalance : askShop)(asked)
  const way = data.payType
  if (way === 'yue') {
    notePaid(asked.orderNo)
    return { way, isPaid: true }
  }
  if (!isWanted()) return { way, isPaid: false }
  const payer = presentMember()
  try {
    const noteIt = () => notePaidByPhone(asked.orderNo, way, payer)
    await paymentDoubt(asked.orderNo).during({ way }, () => payByPhone(isWanted, data, noteIt))
    noteIt()
    return { way, isPaid: true }
  } catch (reason) {
    if (isUnheard(reason)) {
      paymentDoubt(asked.orderNo).raise({ way, leftAt: Date.now() }, payer)
    } else if (isWanted()) {
      hideLoadingMask()
      await modal({ content: '支付失败', showCancel: false })
    }
    return { way, isPaid: false }
  }
}
