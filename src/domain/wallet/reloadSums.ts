import { shopUserApi } from '@/domain/session/shopUser'
import type { Funds } from '@/domain/wallet/doubts'
import { refusal } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'

/** Updates balance and commission in the member's record. Rejects if it cannot. */
export async function reloadSums(): Promise<Funds> {
  const store = useRootStore()
  const askedFor = store.uid
  const asked = momentOfAsking()
  const { data } = await shopUserApi.getUserInfo()
  if (!data || store.uid != askedFor) throw refusal('加载失败')
  const { nowMoney, brokeragePrice } = data
  store.takeSums({ nowMoney, brokeragePrice }, asked)
  return { nowMoney, brokeragePrice }
}

/** The same, where the old sums may stay if it fails. */
export const freshenSums = () => useRootStore().isLogin && reloadSums().then(Boolean, () => false)
