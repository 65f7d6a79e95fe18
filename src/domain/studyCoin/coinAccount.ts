import { shallowRef } from 'vue'
import { rhythm } from '@/domain/shop/payment/askOn'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'
import type { Id } from '@/store/types'
import { sumText } from '@/util/money'
import { pause } from '@/util/pause'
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

const balance = () => useRootStore().userInfo.studyCoin

/** The balance that a member had before the school accepted their last receipt. */
const awaited = shallowRef<{ userId: Id; before: string }>()

/** Whether coins that the member has paid for do not show in their balance yet. */
export const areCoinsAwaited = () =>
  awaited.value?.userId == useRootStore().uid && awaited.value?.before === sumText(balance())

/**
 * The school books coins a moment after it has accepted their receipt. Call this before sending it,
 * and the result once it is accepted.
 */
export function coinFollower(userId: Id) {
  const own = { userId, before: sumText(balance()) }
  return async () => {
    awaited.value = own
    for (const wait of rhythm) {
      await pause(wait)
      if (!areCoinsAwaited()) break
      await loadCoins()
    }
    // Otherwise the coins would be awaited again once they are spent, with the same balance as before.
    if (awaited.value === own) awaited.value = undefined
  }
}
