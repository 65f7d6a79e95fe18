import { answeringPath, type AnsweringQuery } from '@/domain/answering/answeringPath'
import { navigateTo, topPage, usePage } from '@/platform/pages'
import { oneAtATime } from '@/util/oneAtATime'
import type { OwnSubject } from './list/ownSubject'

/** A step that has to ask something first starts nothing once its attempt is no longer wanted. */
type AttemptStep = (isWanted: () => boolean) => Promise<AnsweringQuery | undefined>

/**
 * Opens the answering page on the attempt that a step finds or starts. Further taps do nothing until
 * that page is there; nothing opens for a step without an attempt, or for a learner who has left or
 * chosen another subject.
 */
export function attemptOpener(subject: Pick<OwnSubject, 'id'>) {
  const page = usePage()
  const { isBusy, alone } = oneAtATime()
  const openAttempt = alone(async (attempt: AttemptStep) => {
    const { id } = subject
    const isWanted = () => topPage() === page && subject.id === id
    const query = await attempt(isWanted)
    if (query?.answerId && isWanted()) await navigateTo(answeringPath(query))
  })
  return { isStarting: isBusy, openAttempt }
}
