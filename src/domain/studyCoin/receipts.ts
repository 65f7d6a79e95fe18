import { shallowReactive } from 'vue'
import { coinFollower, loadCoins } from '@/domain/studyCoin/coinAccount'
import { appleReceipt } from '@/domain/studyCoin/coinApi'
import { silent } from '@/request/school/calls'
import { isGood, isUnheard, noAnswer } from '@/request/outcome/failure'
import { isReplaced } from '@/request/signIn/presentMember'
import type { Id } from '@/store/types'
import { keptByRecord } from './keptByRecord'

/** Proof that a member has paid. It stays on the phone until the school has accepted it. */
interface PaidReceipt {
  appleRechargeId: Id
  receipt: string
  userId: Id
}

const kept = keptByRecord<PaidReceipt>('unsentReceipts')

/** The records whose receipt got no answer at the last attempt. */
const unheard = shallowReactive(new Set<Id>())

/** Whether the member has paid, but it is unknown whether the coins were credited. */
export const isCreditUnsure = (userId?: Id) =>
  unheard.size > 0 &&
  kept.all().some((paid) => paid.userId == userId && unheard.has(paid.appleRechargeId))

export const keepReceipt = kept.add

/**
 * Rejects with the reason if the school has not accepted the receipt. If another member has signed
 * in by the time the phone's store answers, the receipt waits for the one who has paid.
 */
export async function sendReceipt({ appleRechargeId, receipt, userId }: PaidReceipt) {
  if (isReplaced(String(userId))) throw noAnswer
  const follow = coinFollower(userId)
  const answer = await appleReceipt({ appleRechargeId, receipt }, silent)
  if (isUnheard(answer)) unheard.add(appleRechargeId)
  else unheard.delete(appleRechargeId)
  if (!isGood(answer)) throw answer
  kept.drop(appleRechargeId)
  void follow()
}

/** Resolves with true when the school has accepted at least one receipt of this member. */
export async function sendKeptReceipts(userId: Id) {
  const own = kept.all().filter((paid) => paid.userId == userId)
  // Compared with the balance of an earlier visit, the coins would seem to have arrived.
  if (own.length > 0 && !isReplaced(String(userId))) await loadCoins()
  const outcomes = await Promise.allSettled(own.map(sendReceipt))
  return outcomes.some(({ status }) => status === 'fulfilled')
}
