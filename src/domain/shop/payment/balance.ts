import { rechargeDoubt, whyAwaited } from '@/domain/wallet/recharging'
import { reloadSums } from '@/domain/wallet/reloadSums'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { sumText } from '@/util/money'
import { getOrderDetail } from '../order/calls'

/**
 * For a call that may move the balance unheard. The member's record outlasts a reload and feeds
 * every page, so it holds no balance from then until the shop has named one again.
 */
export const forgetBalance = () =>
  useShopStore().changInfo({ amount1: 'nowMoney', amount2: undefined })

export function renewBalance() {
  forgetBalance()
  void useRootStore().getUserInfo()
}

export const shownBalance = () => sumText(useRootStore().userInfo.nowMoney ?? '--')

/**
 * What an order costs by now. The balance pays at once, and no vendor's screen names the sum first: it
 * has to be the one that was `shown`.
 */
export const sumDue = async (orderNo: string, shown: number) =>
  Number((await getOrderDetail(orderNo)).data.payPrice ?? shown)

/**
 * Why the balance does not pay for this much, as a text to show. Money may have come since the phone
 * heard of it, and a recharge that it has counted may be on its way: the shop is asked before a no.
 * Where it names no balance, it decides when it is asked to pay. Rejects where it does not answer.
 */
export async function whyShortOf(amount: number) {
  const isShort = () => Number(shownBalance()) < amount
  if (!isShort() && !rechargeDoubt.note) return undefined
  await reloadSums()
  if (!isShort()) return undefined
  return rechargeDoubt.note ? whyAwaited(rechargeDoubt.note) : '余额不足！'
}
