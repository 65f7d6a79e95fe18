import { appleRecharge, type CoinProduct } from '@/domain/studyCoin/coinApi'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { pay, paymentChannels, requestOrder, restorePurchases } from '@/platform/vendors/payment'
import { silent } from '@/request/calls'
import { tellFailure } from '@/request/tellFailure'
import type { Id } from '@/store/types'
import { keepReceipt, sendReceipt } from './receipts'

const succeeds = (step: Promise<unknown>) =>
  step.then(
    () => true,
    () => false,
  )

/** Buys coins in the phone's store. `credited` is called once the school has taken the receipt. */
export function usePurchase(credited: () => unknown) {
  /** After a failed payment the store may hold a transaction that it has not finished. */
  let restoreFlag = false
  const restore = () => restoreFlag && succeeds(restorePurchases())

  async function purchase({ appleProductId, productid }: CoinProduct, userId: Id) {
    // Money that is paid without a record could be credited to nobody.
    const record = await appleRecharge({ userId, appleProductId }, silent)
    const appleRechargeId = record.code === 200 && record.data?.appleRechargeId
    if (!appleRechargeId) return record.code === 200 ? toast('支付失败') : tellFailure(record)

    const channels = await paymentChannels().catch(() => undefined)
    if (!channels?.includes('appleiap')) return toast('支付通道失败')
    if (!(await succeeds(requestOrder([productid])))) return
    restoreFlag = false

    const order = { productid, username: String(userId), optimize: true }
    const payment = await pay('appleiap', order).catch(() => undefined)
    if (!payment?.transactionReceipt) {
      restoreFlag = true
      void restore()
      return toast('支付失败')
    }

    const paid = { appleRechargeId, receipt: payment.transactionReceipt, userId }
    keepReceipt(paid)
    toast('支付成功')
    void sendReceipt(paid).then(credited, tellFailure)
  }

  return {
    restore,
    async buy(product: CoinProduct, userId: Id) {
      showLoadingMask('')
      await purchase(product, userId).finally(hideLoadingMask)
    },
  }
}
