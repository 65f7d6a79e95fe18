import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'
import { getMemberAccount } from './coinApi'

/** Asks for the member's study coins, which the checkout shows too. */
export async function loadCoins(flags = silent) {
  const store = useRootStore()
  const { uid } = store
  const asked = momentOfAsking()
  const answer = await getMemberAccount({ userId: uid }, flags)
  const studyCoin = answer.data?.studyCoin
  if (studyCoin !== undefined && store.uid == uid) store.takeSums({ studyCoin }, asked)
  return answer
}
