import { computed, reactive, ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import type { Doubt } from './doubt'
import { isUnheard } from './failure'
import { isReplaced, presentMember } from '../signIn/presentMember'
import { tellFailure } from './tellFailure'

interface Inquiry<Note, Found> {
  /**
   * Resolves with the result of the action, or something falsy if it did not happen. Rejects while
   * that is unknown.
   */
  ask: (note: Note) => Promise<Found>
  /** `isOwn` is false for an action of an earlier visit, whose form this page has never shown. */
  learnt: (found: Found | undefined, isOwn: boolean) => unknown
  /** The request of an earlier visit got its answer while this page was waiting for it. */
  ended?: () => unknown
}

/**
 * Lets a page handle an action that must not happen twice. If a request gets no answer, the page
 * asks the service what became of it.
 */
export function useDeed<Note, Found>(doubt: Doubt<Note>, inquiry: Inquiry<Note, Found>) {
  const hasClosed = useHasClosed()
  const isSending = ref(false)
  const isAsking = ref(false)
  /** Each member has their own doubts, and reading the storage is not reactive. */
  const askedFor = ref(presentMember())
  /**
   * While it is true, the page shows `UnsureNotice`, hides old sums, and its button calls
   * `findOut`.
   */
  const isUnsure = computed(() => {
    void askedFor.value
    return doubt.note !== undefined && !isSending.value
  })
  let sentBy: string | undefined

  async function findOut() {
    askedFor.value = presentMember()
    if (!isUnsure.value || isAsking.value || hasClosed()) return
    const member = presentMember()
    /** A member who has signed in since must not see the outcome. */
    const isGone = () => hasClosed() || isReplaced(member)
    const isOwn = sentBy === member
    let wasAsked = false
    let found: Found | undefined
    isAsking.value = true
    try {
      found = await doubt.findOut(async (note) => {
        wasAsked = true
        const told = await inquiry.ask(note)
        // Nobody is there to see the result, so the member's next visit finds it out.
        if (isGone()) throw new Error('The page or its member has gone')
        return told
      })
    } catch {
      return
    } finally {
      isAsking.value = false
    }
    if (!isGone()) await (wasAsked ? inquiry.learnt(found, isOwn) : inquiry.ended?.())
  }

  /**
   * Resolves with the good answer. Otherwise the refusal was shown, `learnt` was called, or the
   * outcome is still unknown.
   */
  async function send<Given>(note: Note, call: () => Promise<Given>) {
    if (doubt.note !== undefined) return void (await findOut())
    const member = (sentBy = presentMember())
    isSending.value = true
    try {
      const answer = await doubt.during(note, call).finally(() => (isSending.value = false))
      return isReplaced(member) ? undefined : answer
    } catch (cause) {
      if (!isReplaced(member)) await (isUnheard(cause) ? findOut() : tellFailure(cause))
      return undefined
    }
  }

  return reactive({ isUnsure, isAsking, findOut, send })
}
