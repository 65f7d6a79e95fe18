import { memberCall, silent } from '@/request/school/calls'
import { failureOf, isGood, isUnheard } from '@/request/outcome/failure'

const askRecord = memberCall('/api-shop/front/user')

/**
 * The service refuses the sign-in of a cancelled account and does not renew it. Rejects if there is
 * no clear answer.
 */
export async function isAccountGone() {
  const answer = await askRecord({}, { ...silent, once: true, noLogin: true })
  if (isGood(answer)) return false
  if (failureOf(answer).kind !== 'signedOut' || isUnheard(answer)) throw answer
  return true
}
