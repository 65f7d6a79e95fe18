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
  /** Set by the school's road where it gave up without a word of the service's own. */
  isUnheard?: boolean
}

/** What the school's road and the shop's say when no answer came. */
export const networkMessage = '网络异常请重试！'
export const shopSilence = '请求失败'

const signInCodes = new Set([401, 406, 410000, 410001, 410002])

/** The shop writes its codes as numbers or as texts. */
export const isGood = (answer?: Answer) => answer?.code == 200

/** Reads a school's answer that is not good, or whatever a call to the shop was rejected with. */
export function failureOf(cause: unknown): Failure {
  if (isFailure(cause)) return cause
  const answer = (typeof cause === 'string' ? { msg: cause } : (cause ?? {})) as Answer
  const { code, msg } = answer
  if (msg === networkMessage || msg === shopSilence)
    return { kind: 'offline', reason: networkMessage, isUnheard: true }
  if (signInCodes.has(Number(code))) return { kind: 'signedOut', reason: msg || '请先登录' }
  const reason = msg || '加载失败'
  return { kind: 'refused', reason, ...(answer.isUnheard && { isUnheard: true }) }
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
