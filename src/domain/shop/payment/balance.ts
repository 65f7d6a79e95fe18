import { areCoinsAwaited, loadCoins } from '@/domain/studyCoin/coinAccount'
import { rechargeDoubt, whyAwaited } from '@/domain/wallet/recharging'
import { reloadMember } from '@/domain/session/renewMember'
import { isIos } from '@/platform/system'
import { goodAnswer } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { sumText } from '@/util/money'
import { getOrderDetail } from '../order/calls'

/**
 * What pays for an order inside the app. Apple lets an app take only what its own store has sold, so
 * there the shop means the study coins by its "balance".
 */
export const payingSum = (): 'studyCoin' | 'nowMoney' => (isIos() ? 'studyCoin' : 'nowMoney')

/**
 * For a request that may change the balance without an answer. The member's record survives a
 * reload and is used by every page, so it contains no balance until the shop has sent one again.
 */
export const forgetBalance = (sum = payingSum()) =>
  useShopStore().changInfo({ amount1: sum, amount2: undefined })

/** What shows may be days old. */
export function freshenBalance() {
  void useRootStore().getUserInfo()
  if (isIos()) void loadCoins()
}

export function renewBalance() {
  forgetBalance()
  freshenBalance()
}

export const shownBalance = () => sumText(useRootStore().userInfo[payingSum()] ?? '--')

/**
 * The present price of an order. The balance pays at once, without a vendor's screen that names the
 * sum first, so the price has to be the one that was `shown`.
 */
export const sumDue = async (orderNo: string, shown: number) =>
  Number((await getOrderDetail(orderNo)).data.payPrice ?? shown)

/**
 * The reason why the balance cannot pay this much, or undefined if it can. Ask the shop before
 * refusing: money may have arrived since the phone last heard of it, and a recharge that the phone
 * has counted may still be pending. If the shop names no balance, it decides when it is asked to
 * pay. Rejects if the shop does not answer.
 */
export async function whyShortOf(amount: number) {
  const isShort = () => Number(shownBalance()) < amount
  const awaited = () =>
    isIos() ? areCoinsAwaited() && { isPaidByPhone: true } : rechargeDoubt.note
  if (!isShort() && !awaited()) return undefined
  await (isIos() ? goodAnswer(loadCoins()) : reloadMember())
  if (!isShort()) return undefined
  const recharge = awaited()
  return recharge ? whyAwaited(recharge) : '余额不足！'
}
