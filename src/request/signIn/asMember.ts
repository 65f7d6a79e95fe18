import type { HttpAnswer } from '@/platform/http'
import { endsSignIn, failureOf, noAnswer, type Answer, type Failure } from '../outcome/failure'
import { host } from '../road/host'
import { isForAnother, presentMember, storedToken } from './presentMember'
import { afterRefusal, isRenewable } from './renewal'
import { mayAskForSignIn } from './signInGuard'

interface Manner {
  /** Who asked for it, if the request itself can only be sent later. */
  caller?: string
  /** It goes without the token, so its refusal says nothing about the member's. */
  isAnonymous?: boolean
  /** Its answer counts even if somebody else has signed in since, because it names its member. */
  isOwed?: boolean
  /** Does not open the login page. */
  noLogin?: boolean
  /** Leaves a refusal to the caller, also one that says that the sign-in has ended. */
  takesRefusal?: boolean
}

/** Whether an answer says that the sign-in has ended. */
export const hasEnded = ({ statusCode, data }: HttpAnswer) =>
  statusCode === 401 || endsSignIn((data as Answer)?.code)

/** A gateway may send any code with HTTP 401, or none. */
function refusalOf({ data }: HttpAnswer): Failure {
  const { code, msg } = (data ?? {}) as Partial<Answer>
  return { ...failureOf({ code: 401, msg }), code: endsSignIn(code) ? code : 401 }
}

/**
 * Sends a request in the member's name. If their sign-in has ended, this renews it and sends the
 * request once more, or else asks for a new sign-in. `send` has to read the token each time, and
 * resolves with undefined if no answer came. Rejects with a `Failure` if the service did not accept
 * the member, or if somebody else has signed in since.
 */
export async function asMember<Given extends HttpAnswer>(
  send: () => Promise<Given | undefined>,
  { caller = presentMember(), isAnonymous, isOwed, noLogin, takesRefusal }: Manner = {},
): Promise<Given | undefined> {
  const isLeft = () => !isAnonymous && isForAnother(caller)
  for (let isSecond = false; ; isSecond = true) {
    if (isLeft()) throw failureOf({ code: 401 })
    const token = storedToken()
    // Nothing may be awaited before this, because the first page waits for its requests.
    const answer = await send()
    // It may have taken effect, though.
    if (!isOwed && isLeft()) throw failureOf({ code: 401, isUnheard: true })
    if (!answer || takesRefusal || !hasEnded(answer)) return answer

    const refusal = refusalOf(answer)
    if (isAnonymous && storedToken()) throw refusal
    const next = isSecond ? 'refused' : await afterRefusal(token, caller)
    if (next === 'again') continue
    if (next === 'unanswered') throw noAnswer
    if (next === 'refused' && !isLeft()) {
      if (token === storedToken() && !isRenewable()) host.signOut()
      if (!noLogin && mayAskForSignIn()) host.askForSignIn()
    }
    throw refusal
  }
}
