import { computed, ref } from 'vue'
import { payByPhone } from '@/domain/shop/payment/payByPhone'
import { payWays } from '@/domain/shop/payment/payWays'
import type { BalanceSummary } from '@/domain/wallet/calls'
import { askForBalance, followRecharge, payRecharge } from '@/domain/wallet/recharging'
import { renewMember } from '@/domain/session/renewMember'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { backTo, definePageModule, topPage } from '@/platform/pages'
import { canPay, wasCancelled } from '@/platform/vendors/payment'
import { underMask } from '@/platform/underMask'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { $h } from '@/util/decimal'
import { oneAtATime } from '@/util/oneAtATime'
import { rechargeMistake } from './amounts'
import { useRechargeChoices } from './rechargeChoices'
import { useTransfer } from './useTransfer'

export const paymentModule = definePageModule('paymentModule', (page) => {
  const store = useRootStore()
  const { changInfo } = useShopStore()
  const chosen = ref<'recharge' | 'transfer'>('recharge')
  /** A recharge is an online payment too, which a school may not take. */
  const active = computed({
    get: () => (store.sells ? chosen.value : 'transfer'),
    set: (tab) => (chosen.value = tab),
  })
  const choices = useRechargeChoices()
  const transfer = useTransfer(() => succeed('转入成功'))

  /**
   * The balance page stores the new sum in the member's record. If the learner has left and never
   * gets there, reload the sums here.
   */
  async function succeed(title: string) {
    let hasLeft = true
    const showSums = () => {
      hasLeft = false
      return backTo('/packages/shop/pages/users/user_money/index')
    }
    await leadOn(page, title, showSums, { icon: 'success' })
    if (hasLeft) await renewMember()
  }

  /** The sums before the payment. Comparing with them later shows whether the money has arrived. */
  const standing = (): Promise<BalanceSummary> =>
    askForBalance().then(
      ({ data }) => data ?? {},
      () => ({ nowMoney: store.userInfo.nowMoney }),
    )

  async function recharge() {
    // On some phones, tapping the button does not take the focus from the field.
    choices.addMoney()
    const { quota, money, payType } = choices
    const mistake = quota ? undefined : rechargeMistake(money)
    if (mistake) return toast(mistake)
    const vendor = payType && payWays[payType].vendor
    if (!vendor) return toast('请选择支付方式')
    const order = { price: quota?.price ?? Number(money), rechar_id: quota?.id ?? 0 }

    const prepared = await underMask('正在支付', () =>
      Promise.all([vendor.prepareRecharge(order), standing()]),
    ).catch(tellFailure)
    if (!prepared || page !== topPage()) return
    const [{ data }, before] = prepared
    const payer = store.uid
    const isWanted = () => page === topPage()
    try {
      await payRecharge(order.price, before, (late) =>
        payByPhone(isWanted, { ...data, payType }, late),
      )
    } catch (reason) {
      // The notices on this page and on the balance page tell the learner and offer to check.
      if (isUnheard(reason) || !isWanted()) return undefined
      if (!canPay()) return toast('请在App内充值')
      return toast(wasCancelled(reason) ? '取消支付' : '支付失败')
    }
    // The vendor's screen may stay open for long, and another member may have signed in since.
    if (store.uid != payer) return undefined
    // Add to the earlier balance, not to the one on the screen: that may already include the
    // payment.
    if (before.nowMoney !== undefined)
      changInfo({ amount1: 'nowMoney', amount2: $h.Add(order.price, before.nowMoney) })
    void followRecharge()
    await succeed('支付成功')
  }

  const submitSub = oneAtATime().alone(() =>
    active.value === 'recharge' ? recharge() : transfer.submit(),
  )

  return { active, choices, transfer, submitSub }
})
