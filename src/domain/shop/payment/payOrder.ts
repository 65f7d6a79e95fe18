import { config } from '@/config'
import { isIos } from '@/platform/system'
import { hideLoadingMask, modal } from '@/platform/feedback'
import { getStorage } from '@/platform/storage'
import { canPay } from '@/platform/vendors/payment'
import { isUnheard } from '@/request/outcome/failure'
import { presentMember } from '@/request/signIn/presentMember'
import { orderPay } from '../checkout/calls'
import type { PayRequest } from '../checkout/types'
import { forgetBalance, renewBalance } from './balance'
import { payByPhone } from './payByPhone'
import { noteBegun, notePaid, notePaidByPhone, paymentDoubt } from './paymentDoubt'

type Asked = Pick<PayRequest, 'orderNo' | 'payType' | 'payChannel' | 'scene'> &
  Partial<Pick<PayRequest, 'appId'>>

const askShop = (asked: Asked) =>
  orderPay({
    appId: isIos() ? config.appId : '',
    appPackageName: isIos() ? '' : config.packageName,
    openId: getStorage<string>('openId') ?? '',
    ...asked,
  })

/** Only here the request itself moves money, even if its answer is lost. */
function payFromBalance(asked: Asked) {
  forgetBalance()
  return paymentDoubt(asked.orderNo)
    .during({ way: 'yue' }, () => askShop(asked))
    .finally(renewBalance)
}

/**
 * Pays an order from the balance or through the phone, and shows a message if that fails. Rejects
 * if the shop does not start the payment. Once the learner has gone back, so that it is no longer
 * `isWanted`, nobody is asked for money. If the phone never reports a result, the payment is in
 * doubt.
 */
export async function payOrder(isWanted: () => boolean, asked: Asked) {
  noteBegun(asked.orderNo)
  const { data } = await (asked.payType === 'yue' ? payFromBalance : askShop)(asked)
  // The phone cannot make WeChat's payment for browsers.
  const way = data.payType === 'weixinh5' ? 'weixin' : data.payType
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
      const content = canPay() ? '支付失败' : '订单已提交，请在App内付款'
      await modal({ content, showCancel: false })
    }
    return { way, isPaid: false }
  }
}
