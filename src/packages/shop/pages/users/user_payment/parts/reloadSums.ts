import { shopUserApi } from '@/domain/session/shopUser'
import type { Sums } from '@/domain/wallet/doubts'
import { refusal } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'

/** Brings balance and commission of the member's record up to date. Rejects where it cannot. */
export async function reloadSums(): Promise<Sums> {
  const store = useRootStore()
  const askedFor = store.uid
  const { data } = await shopUserApi.getUserInfo()
  if (!data || store.uid != askedFor) throw refusal('加载失败')
  const { nowMoney, brokeragePrice } = data
  useShopStore().changInfo({ amount1: 'nowMoney', amount2: nowMoney })
  useShopStore().changInfo({ amount1: 'brokeragePrice', amount2: brokeragePrice })
  return { nowMoney, brokeragePrice }
}

/** For where the sums that show may as well stay. */
export const freshenSums = () => useRootStore().isLogin && reloadSums().then(Boolean, () => false)
