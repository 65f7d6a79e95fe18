import { appleRecharge, type CoinProduct } from '@/domain/studyCoin/coinApi'
import { begunPurchases, creditPurchases, type BegunPurchase } from '@/domain/studyCoin/purchases'
import { keepReceipt, sendReceipt } from '@/domain/studyCoin/receipts'
import { toast } from '@/platform/feedback'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { vendorsWord } from '@/platform/vendors/awaitVendor'
import { pay, paymentChannels, requestOrder, wasCancelled } from '@/platform/vendors/payment'
import { underMask } from '@/platform/underMask'
import { silent } from '@/request/school/calls'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'

/** Buys coins in the phone's store. Calls `credited` once the school has accepted the receipt. */
export function usePurchase(credited: () => unknown) {
  const hasClosed = useHasClosed()
  /**
   * The member whose last payment failed or got no answer. The store may still have taken the
   * money.
   */
  let failedFor: Id | undefined
  async function restore() {
    if (failedFor && (await creditPurchases(failedFor))) credited()
  }
  function fail(userId: Id, title: string) {
    failedFor = userId
    void restore()
    toast(title)
  }

  /** The store may answer after the learner has stopped waiting. They still get the coins. */
  async function payFor({ appleRechargeId, productid, userId }: BegunPurchase) {
    const order = { productid, username: String(userId), optimize: true }
    const payment = await pay('appleiap', order).catch((reason) => {
      if (wasCancelled(reason)) begunPurchases.drop(appleRechargeId)
    })
    if (!payment?.transactionReceipt) return fail(userId, '支付失败')

    const paid = { appleRechargeId, receipt: payment.transactionReceipt, userId }
    keepReceipt(paid)
    begunPurchases.drop(appleRechargeId)
    toast('支付成功')
    void sendReceipt(paid).then(credited, (cause) => isUnheard(cause) || tellFailure(cause))
  }

  async function purchase({ appleProductId, productid }: CoinProduct, userId: Id) {
    const channels = await paymentChannels().catch(() => undefined)
    if (hasClosed()) return
    if (!channels) return toast('支付通道失败')
    if (!channels.includes('appleiap')) return toast('请在苹果设备的App内充值')

    // Create the record first: without one, the school could not credit the payment to anyone.
    const record = await appleRecharge({ userId, appleProductId }, silent)
    if (hasClosed()) return
    const appleRechargeId = record.code === 200 && record.data?.appleRechargeId
    if (!appleRechargeId) return record.code === 200 ? toast('支付失败') : tellFailure(record)

    const isSold = await requestOrder([productid]).then(
      () => true,
      () => false,
    )
    if (hasClosed()) return
    if (!isSold) return toast('App Store 暂不支持购买该金额，请选择其他金额')
    failedFor = undefined

    const begun = { appleRechargeId, productid, userId }
    begunPurchases.add(begun)
    await vendorsWord(payFor(begun)).catch(() => hasClosed() || fail(userId, '支付结果尚未确认'))
  }

  return {
    restore,
    buy: (product: CoinProduct, userId: Id) => underMask('', () => purchase(product, userId)),
  }
}
