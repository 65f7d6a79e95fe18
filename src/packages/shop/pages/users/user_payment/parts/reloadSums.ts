import { shopUserApi } from '@/domain/session/shopUser'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'

/** Brings balance and commission of the member's record up to date. Nothing where it could not. */
export async function reloadSums() {
  const store = useRootStore()
  const askedFor = store.uid
  const sums = askedFor && (await shopUserApi.getUserInfo().catch(() => undefined))?.data
  if (!sums || store.uid != askedFor) return undefined
  for (const amount1 of ['nowMoney', 'brokeragePrice'] as const)
    useShopStore().changInfo({ amount1, amount2: sums[amount1] })
  return sums
}
