import { answeringPath, type AnsweringQuery } from '@/domain/answering/answeringPath'
import { navigateTo, topPage, usePage } from '@/platform/pages'
import { oneAtATime } from '@/util/oneAtATime'
import type { OwnSubject } from './list/ownSubject'

/** A step that makes a request first checks `isWanted` before it starts an attempt. */
type AttemptStep = (isWanted: () => boolean) => Promise<AnsweringQuery | undefined>

/**
 * Opens the answering page for the attempt that a step finds or starts. Ignores further taps until
 * the page has opened. Opens nothing if there is no attempt, or if the learner has left or chosen
 * another subject.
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
