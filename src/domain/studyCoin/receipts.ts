import { shallowReactive } from 'vue'
import { appleReceipt } from '@/domain/studyCoin/coinApi'
import { silent } from '@/request/school/calls'
import { isGood, isUnheard, noAnswer } from '@/request/outcome/failure'
import { isReplaced } from '@/request/signIn/presentMember'
import type { Id } from '@/store/types'
import { keptByRecord } from './keptByRecord'

/** Proof that a member has paid. It stays on the phone until the school has taken it. */
interface PaidReceipt {
  appleRechargeId: Id
  receipt: string
  userId: Id
}

const kept = keptByRecord<PaidReceipt>('unsentReceipts')

/** The records whose receipt got no answer when it was last sent. */
const unheard = shallowReactive(new Set<Id>())

/** The member has paid, and nobody knows whether the coins were credited. */
export const isCreditUnsure = (userId?: Id) =>
  unheard.size > 0 &&
  kept.all().some((paid) => paid.userId == userId && unheard.has(paid.appleRechargeId))

export const keepReceipt = kept.add

/**
 * Rejects with the reason when the school has not taken it. The phone's store may answer when another
 * member has signed in: then the receipt waits for who has paid.
 */
export async function sendReceipt({ appleRechargeId, receipt, userId }: PaidReceipt) {
  if (isReplaced(String(userId))) throw noAnswer
  const answer = await appleReceipt({ appleRechargeId, receipt }, silent)
  if (isUnheard(answer)) unheard.add(appleRechargeId)
  else unheard.delete(appleRechargeId)
  if (!isGood(answer)) throw answer
  kept.drop(appleRechargeId)
}

/** True when the school has taken at least one of this member's. */
export async function sendKeptReceipts(userId: Id) {
  const own = kept.all().filter((paid) => paid.userId == userId)
  const outcomes = await Promise.allSettled(own.map(sendReceipt))
  return outcomes.some(({ status }) => status === 'fulfilled')
}
