import { failureOf, isGood, isUnheard } from '../outcome/failure'
import { asksForPatience } from '../road/patience'
import type { SchoolAnswer } from '../school/types'

const blamesTheCall = (status = 0) => status >= 400 && status < 500 && !asksForPatience(status)

/**
 * The service itself refused, by its answer or its status. A server error does not count, because
 * it may pass.
 */
export const isRefusal = (answer: SchoolAnswer) =>
  !isGood(answer) &&
  !isUnheard(answer) &&
  failureOf(answer).kind === 'refused' &&
  (answer.code !== 'fail' || blamesTheCall(answer.statusCode))
