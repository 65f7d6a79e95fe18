import { askAnywhere } from '@/request/outcome/askOn'
import { doubtAbout } from '@/request/outcome/doubt'
import { repeated, silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'
import type { Id } from '@/store/types'
import { ageOf } from '@/util/ageOf'
import { sumText } from '@/util/money'
import { getMemberAccount } from './coinApi'

/**
 * The balance that a member had before the school accepted their last receipt. It books the coins a
 * moment later.
 */
const awaited = doubtAbout<{ before: string; paidAt: number }>('coins')

/**
 * In milliseconds. The school also accepts a receipt again whose first answer was lost. Its coins are
 * there already, and waiting for them would be in vain.
 */
const longestWait = 5 * 60_000

/** Whether coins that the member has paid for have not shown in their balance yet. */
export const areCoinsAwaited = () =>
  awaited.note !== undefined && ageOf(awaited.note.paidAt) < longestWait

/** Asks for the member's study coins, which the checkout shows too. */
export async function loadCoins(flags = silent) {
  const store = useRootStore()
  const { uid } = store
  const asked = momentOfAsking()
  const answer = await getMemberAccount({ userId: uid }, flags)
  const studyCoin = answer.data?.studyCoin
  if (studyCoin === undefined || store.uid != uid) return answer
  store.takeSums({ studyCoin }, asked)
  if (awaited.note && awaited.note.before !== sumText(studyCoin)) awaited.settle()
  return answer
}

/** Call this before sending a receipt, and the result once the school has accepted it. */
export function coinFollower(userId: Id) {
  const before = sumText(useRootStore().userInfo.studyCoin)
  return () => {
    awaited.raise({ before, paidAt: Date.now() }, String(userId))
    return askAnywhere(areCoinsAwaited, () => loadCoins(repeated))
  }
}
