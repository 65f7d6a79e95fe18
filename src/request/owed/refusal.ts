import { failureOf, isGood, isUnheard } from '../outcome/failure'
import type { SchoolAnswer } from '../school/types'

/** These ask for patience, and say nothing of the call. */
const tooEarly = [408, 429]

const blamesTheCall = (status = 0) => status >= 400 && status < 500 && !tooEarly.includes(status)

/** The service itself said no, in its answer or by its status. A fault of its own may pass. */
export const isRefusal = (answer: SchoolAnswer) =>
  !isGood(answer) &&
  !isUnheard(answer) &&
  failureOf(answer).kind === 'refused' &&
  (answer.code !== 'fail' || blamesTheCall(answer.statusCode))
