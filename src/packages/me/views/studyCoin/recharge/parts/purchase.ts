import { appleRecharge, type CoinProduct } from '@/domain/studyCoin/coinApi'
import { begunPurchases, creditPurchases } from '@/domain/studyCoin/purchases'
import { keepReceipt, sendReceipt } from '@/domain/studyCoin/receipts'
import { toast } from '@/platform/feedback'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { pay, paymentChannels, requestOrder, wasCancelled } from '@/platform/vendors/payment'
import { underMask } from '@/platform/underMask'
import { silent } from '@/request/school/calls'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'

const succeeds = (step: Promise<unknown>) =>
  step.then(
    () => true,
    () => false,
  )

/** Buys coins in the phone's store. `credited` is called once the school has taken the receipt. */
export function usePurchase(credited: () => unknown) {
  const hasClosed = useHasClosed()
  /** Whose last payment has failed: the store may have taken the money all the same. */
  let failedFor: Id | undefined
  async function restore() {
    if (failedFor && (await creditPurchases(failedFor))) credited()
  }

  async function purchase({ appleProductId, productid }: CoinProduct, userId: Id) {
    // Money that is paid without a record could be credited to nobody.
    const record = await appleRecharge({ userId, appleProductId }, silent)
    if (hasClosed()) return
    const appleRechargeId = record.code === 200 && record.data?.appleRechargeId
    if (!appleRechargeId) return record.code === 200 ? toast('支付失败') : tellFailure(record)

    const channels = await paymentChannels().catch(() => undefined)
    if (hasClosed()) return
    if (!channels?.includes('appleiap')) return toast('支付通道失败')
    if (!(await succeeds(requestOrder([productid]))) || hasClosed()) return
    failedFor = undefined

    const order = { productid, username: String(userId), optimize: true }
    begunPurchases.add({ appleRechargeId, productid, userId })
    const payment = await pay('appleiap', order).catch((reason) => {
      if (wasCancelled(reason)) begunPurchases.drop(appleRechargeId)
    })
    if (!payment?.transactionReceipt) {
      failedFor = userId
      void restore()
      return toast('支付失败')
    }

    const paid = { appleRechargeId, receipt: payment.transactionReceipt, userId }
    keepReceipt(paid)
    begunPurchases.drop(appleRechargeId)
    toast('支付成功')
    void sendReceipt(paid).then(credited, (cause) => isUnheard(cause) || tellFailure(cause))
  }

  return {
    restore,
    buy: (product: CoinProduct, userId: Id) => underMask('', () => purchase(product, userId)),
  }
}
