import { rechargeDoubt, whyAwaited } from '@/domain/wallet/recharging'
import { reloadSums } from '@/domain/wallet/reloadSums'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { sumText } from '@/util/money'
import { getOrderDetail } from '../order/calls'

/**
 * For a request that may change the balance without an answer. The member's record survives a
 * reload and is used by every page, so it contains no balance until the shop has sent one again.
 */
export const forgetBalance = () =>
  useShopStore().changInfo({ amount1: 'nowMoney', amount2: undefined })

export function renewBalance() {
  forgetBalance()
  void useRootStore().getUserInfo()
}

export const shownBalance = () => sumText(useRootStore().userInfo.nowMoney ?? '--')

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
  if (!isShort() && !rechargeDoubt.note) return undefined
  await reloadSums()
  if (!isShort()) return undefined
  return rechargeDoubt.note ? whyAwaited(rechargeDoubt.note) : '余额不足！'
}
