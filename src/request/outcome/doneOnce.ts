import { doubtAbout } from './doubt'
import { failureOf, isUnheard, refusal } from './failure'

interface Particulars<Note> {
  /** Distinguishes this call from others of the same kind, which do not wait for it. */
  note?: Note
  /** Whether the learner is now retrying an earlier call that got no answer. */
  isAgain?: (former: Note) => boolean
  /** The action in the learner's words, such as "发布". */
  deed?: string
}

/**
 * For a form that stays open after a failure, and whose request must not be made twice. If a
 * request gets no answer, `lookUp` asks the service whether it took effect: at once, and before
 * every retry until the service has answered. Rejects with the message to show.
 */
export async function doneOnce<Made, Note = string | true>(
  matter: string,
  call: () => Promise<Made>,
  lookUp: (note: Note) => Promise<Made | undefined | false>,
  { note = true as Note, isAgain = (former) => former === note, deed = '' }: Particulars<Note> = {},
): Promise<Made> {
  const doubt = doubtAbout<Note>(matter)
  const unheard = doubt.note
  const findOut = () =>
    doubt.findOut(lookUp).catch((reason) => {
      throw failureOf(reason).kind === 'signedOut'
        ? reason
        : refusal(`${deed}结果尚未确认，请稍后再试`)
    })
  return (
    (unheard !== undefined && isAgain(unheard) && (await findOut())) ||
    doubt
      .during(note, call)
      .catch(async (reason) => (isUnheard(reason) && (await findOut())) || Promise.reject(reason))
  )
}
