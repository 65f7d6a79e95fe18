import { answeringPath, type AnsweringQuery } from '@/domain/answering/answeringPath'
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
  return { isStarting: isBusy, openAttempt }
}
