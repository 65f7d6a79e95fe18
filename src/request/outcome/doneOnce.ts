import { doubtAbout } from './doubt'
import { failureOf, isUnheard, refusal } from './failure'

interface Particulars {
  /** Tells this call from another about the same matter, which does not wait for it. */
  note?: string | true
  /** What the learner does, as in "发布". */
  deed?: string
}

/**
 * For a form that is still there after a failure, and whose call must not go out twice. After one that
 * was not heard, `lookUp` asks the service for what it would have made: at once, and before every new
 * try until the service has answered. Rejects with what there is to tell.
 */
export async function doneOnce<Made>(
  matter: string,
  call: () => Promise<Made>,
  lookUp: () => Promise<Made | undefined | false>,
  { note = true, deed = '' }: Particulars = {},
): Promise<Made> {
  const doubt = doubtAbout<string | true>(matter)
  const findOut = () =>
    doubt.findOut(lookUp).catch((reason) => {
      throw failureOf(reason).kind === 'signedOut'
        ? reason
        : refusal(`${deed}结果尚未确认，请稍后再试`)
    })
  return (
    (doubt.note === note && (await findOut())) ||
    doubt
      .during(note, call)
      .catch(async (reason) => (isUnheard(reason) && (await findOut())) || Promise.reject(reason))
  )
}
