import { failureOf, isGood, isUnheard } from '../outcome/failure'
import { asksForPatience } from '../road/patience'
import type { SchoolAnswer } from '../school/types'

const blamesTheCall = (status = 0) => status >= 400 && status < 500 && !asksForPatience(status)

/** The service itself said no, in its answer or by its status. A fault of its own may pass. */
export const isRefusal = (answer: SchoolAnswer) =>
  !isGood(answer) &&
  !isUnheard(answer) &&
  failureOf(answer).kind === 'refused' &&
  (answer.code !== 'fail' || blamesTheCall(answer.statusCode))
