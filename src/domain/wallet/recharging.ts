import { doubtAbout } from '@/request/outcome/doubt'
import { refusal } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'
import type { Id } from '@/store/types'
import { $h } from '@/util/decimal'
import { pause } from '@/util/pause'
import { getuserDalance, type BalanceSummary } from './calls'

interface Recharge {
  price: Id
  /** What the shop said before the payment. */
  before: BalanceSummary
  paidAt: number
  /** The phone has said so. The shop may hear of it later, and credits nothing until then. */
  isPaidByPhone?: boolean
}

export const rechargeDoubt = doubtAbout<Recharge>('recharge')

/** The total of all recharges only ever grows. A shop that names none has moved the balance. */
export function hasArrived({ price, before }: Recharge, now: BalanceSummary) {
  if (before.recharge === undefined || now.recharge === undefined)
    return Number(now.nowMoney) !== Number(before.nowMoney)
  return $h.Sub(now.recharge, before.recharge) >= Number(price)
}

/** Whoever pays from the balance goes by the member's record, so that is told what the shop says. */
export async function askForBalance() {
  const store = useRootStore()
  const askedFor = store.uid
  const asked = momentOfAsking()
  const answer = await getuserDalance()
  const { nowMoney } = answer.data ?? {}
  if (nowMoney !== undefined && store.uid == askedFor) store.takeSums({ nowMoney }, asked)
  return answer
}

/** A recharge joins one that is still on its way: the shop's total tells only of both. */
export function noteRecharge(price: Id, before: BalanceSummary): Recharge {
  const earlier = rechargeDoubt.note
  const paidAt = Date.now()
  if (!earlier?.isPaidByPhone) return { price, before, paidAt }
  return { price: $h.Add(earlier.price, price), before: earlier.before, paidAt }
}

/** By then it stands among the bills, or the member has asked the school's service. */
const longestWait = 24 * 3600_000

/** Whether the shop has credited the recharge. Rejects for as long as it is on its way. */
export const findOutRecharge = () =>
  rechargeDoubt.findOut(async (recharge) => {
    if (hasArrived(recharge, (await askForBalance()).data ?? {})) return true
    const isAwaited = recharge.isPaidByPhone && Date.now() < recharge.paidAt + longestWait
    if (isAwaited) throw refusal('充值正在到账，请稍后再试')
    return false
  })

/** From one question to the next, in milliseconds: vendors tell the shop within a minute. */
const rhythm = [0, 1500, 2000, 3000, 4000, 6000, 10_000, 15_000, 20_000]
let isFollowing = false

/** Asks for a while by itself, whichever page shows. */
export async function followRecharge() {
  if (isFollowing) return
  isFollowing = true
  for (const wait of rhythm) {
    if (!rechargeDoubt.note) break
    await pause(wait)
    await findOutRecharge().catch(() => {})
  }
  isFollowing = false
}
