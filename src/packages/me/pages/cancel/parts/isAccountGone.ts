import { silent } from '@/request/school/calls'
import { failureOf, isGood, noAnswer } from '@/request/outcome/failure'
import { presentMember, storedToken } from '@/request/signIn/presentMember'
import { afterRefusal } from '@/request/signIn/renewal'
import { signedOutCodes } from '@/store/actions/member'
import { getUserInfo } from '@/store/api/member'

/**
 * The service refuses the sign-in of a cancelled account and does not renew it. Rejects if there is
 * no clear answer.
 */
export async function isAccountGone() {
  const caller = presentMember()
  const token = storedToken()
  const answer = await getUserInfo({ ...silent, once: true, noAuth: true })
  if (isGood(answer)) return false
  if (!storedToken()) return true
  const isRefused =
    signedOutCodes.includes(answer.code) ||
    answer.statusCode === 401 ||
    failureOf(answer).kind === 'signedOut'
  if (!isRefused) throw answer
  const next = await afterRefusal(token, caller)
  if (next === 'unanswered' || next === 'left') throw noAnswer
  return next === 'refused' || !storedToken()
}
