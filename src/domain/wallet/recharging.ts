import { ref } from 'vue'
import { askAnywhere } from '@/request/outcome/askOn'
import { doubtAbout } from '@/request/outcome/doubt'
import { noticeTime } from '@/platform/vendors/noticeTime'
import { isUnheard, refusal } from '@/request/outcome/failure'
import { presentMember } from '@/request/signIn/presentMember'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'
import type { Id } from '@/store/types'
import { ageOf } from '@/util/ageOf'
import { $h } from '@/util/decimal'
import { getuserDalance, type BalanceSummary } from './calls'

interface Recharge {
  price: Id
  /** The shop's answer before the payment. */
  before: BalanceSummary
  /** When the phone finished the payment, or started it. */
  paidAt: number
  /**
   * The phone has reported success. The shop may hear of it later, and credits nothing until then.
   */
  isPaidByPhone?: boolean
  /**
   * An earlier recharge that was still pending and is counted in here. It stays pending if this one
   * fails.
   */
  earlier?: Recharge
}

export const rechargeDoubt = doubtAbout<Recharge>('recharge')

/** The total of all recharges never shrinks. If the shop names no total, compare the balance. */
export function hasArrived({ price, before }: Recharge, now: BalanceSummary) {
  if (before.recharge === undefined || now.recharge === undefined)
    return Number(now.nowMoney) !== Number(before.nowMoney)
  return $h.Sub(now.recharge, before.recharge) >= Number(price)
}

/** Payments from the balance use the member's record, so this updates it. */
export async function askForBalance() {
  const store = useRootStore()
  const askedFor = store.uid
  const asked = momentOfAsking()
  const answer = await getuserDalance()
  const { nowMoney } = answer.data ?? {}
  if (nowMoney !== undefined && store.uid == askedFor) store.takeSums({ nowMoney }, asked)
  return answer
}

/** A new recharge is added to one that is still pending, because the shop's total covers both. */
function noteRecharge(price: Id, before: BalanceSummary): Recharge {
  const earlier = rechargeDoubt.note
  const paidAt = Date.now()
  if (!earlier?.isPaidByPhone) return { price, before, paidAt }
  return { price: $h.Add(earlier.price, price), before: earlier.before, paidAt, earlier }
}

/**
 * Lets the phone `pay` a recharge, and settles as that does. The recharge stays noted with its
 * member until the shop has credited it, even if the phone reports success late or never.
 */
export async function payRecharge(
  price: Id,
  before: BalanceSummary,
  pay: (late: () => void) => Promise<void>,
) {
  const payer = presentMember()
  const note = noteRecharge(price, before)
  const keep = (news?: Partial<Recharge>) =>
    rechargeDoubt.raise({ ...note, paidAt: Date.now(), ...news }, payer)
  const notePaid = () => keep({ isPaidByPhone: true })
  try {
    await rechargeDoubt.during(note, () => pay(notePaid))
    notePaid()
  } catch (reason) {
    if (isUnheard(reason)) keep()
    else if (note.earlier) rechargeDoubt.raise(note.earlier, payer)
    throw reason
  }
}

/** By then it is among the bills, or the member has asked customer service. */
const longestWait = 24 * 3600_000

/** The message for a learner who wants to use money that is still pending. */
export const whyAwaited = ({ isPaidByPhone }: Pick<Recharge, 'isPaidByPhone'>) =>
  isPaidByPhone ? '充值正在到账，请稍后再试' : '充值结果尚未确认，请稍后再试'

/** The `paidAt` of the recharge about which the shop was last asked. */
const askedAbout = ref<number>()

/**
 * Whether the shop was asked about the recharge and does not have it yet. Most have arrived by the
 * first question, and a notice before that would contradict "支付成功".
 */
export const isRechargeLate = () =>
  rechargeDoubt.isOpen && rechargeDoubt.note?.paidAt === askedAbout.value

/** Whether the shop has credited the recharge. Rejects while it may still be pending. */
export const findOutRecharge = () =>
  rechargeDoubt.findOut(async (recharge) => {
    const { isPaidByPhone, paidAt, earlier } = recharge
    const { data } = await askForBalance().finally(() => (askedAbout.value = paidAt))
    if (hasArrived(recharge, data ?? {})) return true
    if (ageOf(paidAt) < (isPaidByPhone ? longestWait : noticeTime))
      throw refusal(whyAwaited(recharge))
    if (earlier) rechargeDoubt.raise(earlier)
    return false
  })

let isFollowing = false

/** Asks at once, and then for a while, whichever page is open. */
export async function followRecharge() {
  if (isFollowing) return
  isFollowing = true
  await findOutRecharge().catch(() => {})
  await askAnywhere(() => rechargeDoubt.note !== undefined, findOutRecharge)
  isFollowing = false
}
