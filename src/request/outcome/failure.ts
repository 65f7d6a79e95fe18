import { noteError } from '@/util/noteError'

/** Why a request to either service failed. */
export interface Failure {
  /** The service refused, nobody answered, or the learner has to sign in first. */
  kind: 'refused' | 'offline' | 'signedOut'
  /** The message for the learner. */
  reason: string
  /** With which the service has refused the sign-in. */
  code?: Answer['code']
  /**
   * The service itself did not answer, so a request that changes something may have taken effect.
   */
  isUnheard?: boolean
}

/** The fields that answers of both services have. */
export interface Answer {
  code: number | string
  msg?: string
  /**
   * Set by `request` when the service itself did not answer. Read it through the function
   * `isUnheard`.
   */
  isUnheard?: boolean
  /** Set when nobody answered at all, which also leaves the outcome open. */
  isOffline?: boolean
}

export const networkMessage = '网络异常请重试！'

/** For a request that got no answer. */
export const noAnswer: Failure = { kind: 'offline', reason: networkMessage, isUnheard: true }

/** For a request that was never sent because the phone is offline. It certainly had no effect. */
export const noNetwork: Failure = { kind: 'offline', reason: networkMessage }

/** For a step that cannot continue, with the message to show. */
export const refusal = (reason: string): Failure => ({ kind: 'refused', reason })

const signInCodes: unknown[] = [401, 406, 10102, 10105, 410000, 410001, 410002]
/** Whether a service says with this code that the sign-in has ended. It sends them as numbers. */
export const endsSignIn = (code: unknown) => signInCodes.includes(code)

/** The shop sends its codes as numbers or as texts. */
export const isGood = (answer?: Answer) => answer?.code == 200

/**
 * Turns a school's bad answer, or whatever a step rejected with, into a `Failure`. An error has no
 * message for the learner, so it gets `otherwise`.
 */
export function failureOf(cause: unknown, otherwise = '加载失败'): Failure {
  if (isFailure(cause)) return cause
  if (cause instanceof Error) noteError(cause)
  const { code, msg, isUnheard, isOffline } = (cause ?? {}) as Partial<Answer>
  if (isOffline) return noAnswer
  const failure: Failure = endsSignIn(Number(code))
    ? { kind: 'signedOut', reason: msg || '请先登录' }
    : refusal(msg || otherwise)
  return isUnheard ? { ...failure, isUnheard } : failure
}

/**
 * Whether a school's answer, or the rejection of a request to the shop, leaves the outcome open.
 */
export const isUnheard = (cause: unknown) => failureOf(cause).isUnheard === true

const isFailure = (cause: unknown): cause is Failure =>
  typeof cause === 'object' && cause !== null && 'kind' in cause && 'reason' in cause

/**
 * Resolves with the good answer of a request to either service, and rejects with a `Failure`
 * otherwise.
 */
export async function goodAnswer<Given extends Answer>(call: Promise<Given>): Promise<Given> {
  const answer = await call.catch((cause) => Promise.reject(failureOf(cause)))
  if (!isGood(answer)) throw failureOf(answer)
  return answer
}
