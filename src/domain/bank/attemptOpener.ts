import { answeringPath, type AnsweringQuery } from '@/domain/answering/answeringPath'
import { startAttempt } from '@/domain/answering/startAttempt'
import { navigateTo, topPage, usePage } from '@/platform/pages'
import { oneAtATime } from '@/util/oneAtATime'

/**
 * Opens the answering page on the attempt that a step finds or starts. Further taps do nothing until
 * that page is there; nothing opens for a step without an attempt, or for a learner who has left.
 */
export function attemptOpener() {
  const page = usePage()
  const { isBusy, alone } = oneAtATime()
  const openAttempt = alone(async (attempt: () => Promise<AnsweringQuery | undefined>) => {
    const query = await attempt()
    if (query?.answerId && topPage() === page) await navigateTo(answeringPath(query))
  })
  /** For a step that has had to ask something first: who has left meanwhile starts nothing. */
  const startIfHere: typeof startAttempt = async (asked) =>
    topPage() === page ? startAttempt(asked) : undefined
  return { isStarting: isBusy, openAttempt, startIfHere }
}
