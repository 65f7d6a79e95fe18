import { shopUserApi } from '@/domain/session/shopUser'
import type { Funds } from '@/domain/wallet/doubts'
import { refusal } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'

/** Brings balance and commission of the member's record up to date. Rejects where it cannot. */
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

/** For where the sums that show may as well stay. */
export const freshenSums = () => useRootStore().isLogin && reloadSums().then(Boolean, () => false)
