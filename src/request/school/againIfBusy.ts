import { pause } from '@/util/pause'
import { pauseAfterPlea } from '../road/patience'
import type { SchoolAnswer } from './types'

/**
 * For a question with the flag `once`, which nobody should wait for without a network: asks a second
 * time if the service was only too busy.
 */
export async function againIfBusy<Answer extends SchoolAnswer>(ask: () => Promise<Answer>) {
  const answer = await ask()
  if (!answer.asksToWait) return answer
  await pause(pauseAfterPlea())
  return ask()
}
