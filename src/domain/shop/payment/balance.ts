import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'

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

export const shownBalance = () => useRootStore().userInfo.nowMoney ?? '--'

/** Where the balance is not known, the shop decides. */
export const isShortOf = (amount: number) => Number(shownBalance()) < amount
