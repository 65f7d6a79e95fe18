/** Why a call to either service brought nothing. */
export interface Failure {
  /** The service said no, no answer came at all, or it wants a sign-in first. */
  kind: 'refused' | 'offline' | 'signedOut'
  /** What to tell the learner. */
  reason: string
  /** No word of the service's own came, so a call that writes may have taken effect. */
  isUnheard?: boolean
}

/** What an answer of either service has. */
export interface Answer {
  code: number | string
  msg?: string
  /** Set by the school's road where no word of the service's own came: ask the function for it. */
  isUnheard?: boolean
  /** Set where nobody answered at all, which leaves the outcome open too. */
  isOffline?: boolean
}

export const networkMessage = '网络异常请重试！'

/** Of a call that nobody has answered. */
export const noAnswer: Failure = { kind: 'offline', reason: networkMessage, isUnheard: true }

/** Of a call that was not even sent, since the phone has no network: a no like any other. */
export const noNetwork: Failure = { kind: 'offline', reason: networkMessage }

/** For a step that cannot go on, with what there is to tell. */
export const refusal = (reason: string): Failure => ({ kind: 'refused', reason })

const signInCodes = new Set([401, 406, 410000, 410001, 410002])

/** The shop writes its codes as numbers or as texts. */
export const isGood = (answer?: Answer) => answer?.code == 200

/**
 * Reads a school's answer that is not good, or what a step was rejected with: a `Failure` as it is,
 * and an error as one that has nothing to say.
 */
export function failureOf(cause: unknown, otherwise = '加载失败'): Failure {
  if (isFailure(cause)) return cause
  const { code, msg, isUnheard, isOffline } = (cause ?? {}) as Partial<Answer>
  if (isOffline) return noAnswer
  const failure: Failure = signInCodes.has(Number(code))
    ? { kind: 'signedOut', reason: msg || '请先登录' }
    : refusal(msg || otherwise)
  return isUnheard ? { ...failure, isUnheard } : failure
}

/** Whether a school's answer, or the rejection of a call to the shop, leaves the outcome open. */
export const isUnheard = (cause: unknown) => failureOf(cause).isUnheard === true

const isFailure = (cause: unknown): cause is Failure =>
  typeof cause === 'object' && cause !== null && 'kind' in cause && 'reason' in cause

/** The good answer of a call to either service. Rejects with the `Failure` of any other. */
export async function goodAnswer<Given extends Answer>(call: Promise<Given>): Promise<Given> {
  const answer = await call.catch((cause) => Promise.reject(failureOf(cause)))
  if (!isGood(answer)) throw failureOf(answer)
  return answer
}
