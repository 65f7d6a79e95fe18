import { transferIn } from '@/domain/wallet/calls'
import { failureOf } from '@/request/failure'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { $h } from '@/util/decimal'
import { reloadSums } from './reloadSums'

/**
 * Moves commission into the balance, and rejects with the reason why not. That cannot be undone,
 * and a call without an answer may have gone through: the shop's sums then say whether it has, so
 * that nobody is invited to move the money a second time.
 */
export async function moveCommission(price: number) {
  const { changInfo } = useShopStore()
  const { brokeragePrice, nowMoney } = useRootStore().userInfo
  const rest = $h.Sub(brokeragePrice, price)
  try {
    await transferIn({ price })
    changInfo({ amount1: 'brokeragePrice', amount2: rest })
  } catch (cause) {
    if (failureOf(cause).kind !== 'offline') throw cause
    const sums = await reloadSums()
    const hasLeft = Number(sums?.brokeragePrice) === rest
    const hasArrived = Number(sums?.nowMoney) === $h.Add(nowMoney, price)
    if (!(price > 0 && hasLeft && hasArrived)) throw cause
  }
}
