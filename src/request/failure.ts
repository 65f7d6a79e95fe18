/** Why a call to either service brought nothing. */
export interface Failure {
  /** The service said no, no answer came at all, or it wants a sign-in first. */
  kind: 'refused' | 'offline' | 'signedOut'
  /** What to tell the learner. */
  reason: string
}

/** What an answer of either service has. */
export interface Answer {
  code: number | string
  msg?: string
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
  const { code, msg } = (typeof cause === 'string' ? { msg: cause } : (cause ?? {})) as Answer
  if (msg === networkMessage || msg === shopSilence)
    return { kind: 'offline', reason: networkMessage }
  if (signInCodes.has(Number(code))) return { kind: 'signedOut', reason: msg || '请先登录' }
  return { kind: 'refused', reason: msg || '加载失败' }
}

const isFailure = (cause: unknown): cause is Failure =>
  typeof cause === 'object' && cause !== null && 'kind' in cause && 'reason' in cause

/** The good answer of a call to either service. Rejects with the `Failure` of any other. */
export async function goodAnswer<Given extends Answer>(call: Promise<Given>): Promise<Given> {
  const answer = await call.catch((cause) => Promise.reject(failureOf(cause)))
  if (!isGood(answer)) throw failureOf(answer)
  return answer
}
