import { doubtAbout } from './doubt'
import { failureOf, isUnheard, refusal } from './failure'

interface Particulars<Note> {
  /** Tells this call from another about the same matter, which does not wait for it. */
  note?: Note
  /** Whether an unheard call with this note is what the learner tries again now. */
  isAgain?: (former: Note) => boolean
  /** What the learner does, as in "发布". */
  deed?: string
}

/**
 * For a form that is still there after a failure, and whose call must not go out twice. After one that
 * was not heard, `lookUp` asks the service for what it would have made, by its note: at once, and
 * before every new try until the service has answered. Rejects with what there is to tell.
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
