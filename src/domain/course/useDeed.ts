import { computed, reactive } from 'vue'
import { onPageShow } from '@/platform/pages'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { doubtAbout } from '@/request/doubt'
import { isGood, isUnheard, type Answer } from '@/request/failure'
import { presentMember } from '@/request/presentMember'
import { tellFailure } from '@/request/tellFailure'
import { oneAtATime } from '@/util/oneAtATime'

interface Steps<Note, Given> {
  /** Asked `silent`: a missing answer is not yet a failure. */
  send(note: Note): Promise<Given>
  /** Asks the school what became of it. Rejects when the school does not say. */
  hasHappened(note: Note): Promise<boolean>
  done(note: Note): unknown
  /** In place of `done`, for a good answer that may still be a no. */
  answered?(note: Note, answer: Given): unknown
}

/** A page's deed, such as a claim, whose outcome it finds out when the answer is lost. */
export function useDeed<Note, Given extends Answer>(matter: string, steps: Steps<Note, Given>) {
  const doubt = doubtAbout<Note>(matter)
  const hasClosed = useHasClosed()
  const { isBusy, alone } = oneAtATime()

  /** Tells later whether the page and the member are still those of now. */
  function watchPresence() {
    const member = presentMember()
    return () => !hasClosed() && member === presentMember()
  }

  /** True when it is sure that nothing has happened. */
  async function findOut() {
    const [{ note }, isPresent] = [doubt, watchPresence()]
    if (!note) return false
    const hasHappened = await doubt.findOut(steps.hasHappened).catch(() => undefined)
    if (hasHappened && isPresent()) await steps.done(note)
    return hasHappened === false && isPresent()
  }

  async function perform(note: Note) {
    if (doubt.note && !(await findOut())) return
    const isPresent = watchPresence()
    const answer = await doubt.during(note, () => steps.send(note))
    if (!isPresent()) return
    if (isGood(answer)) await (steps.answered ? steps.answered(note, answer) : steps.done(note))
    else if (!isUnheard(answer) || (await findOut())) tellFailure(answer)
  }

  const ask = alone(findOut)
  onPageShow(ask)
  return reactive({ isBusy, isUnsure: computed(() => doubt.isOpen), perform: alone(perform), ask })
}

export type Deed = Pick<ReturnType<typeof useDeed>, 'isBusy' | 'isUnsure' | 'ask'>
