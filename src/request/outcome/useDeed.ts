import { computed, reactive, ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import type { Doubt } from './doubt'
import { isUnheard } from './failure'
import { isReplaced, presentMember } from '../signIn/presentMember'
import { tellFailure } from './tellFailure'

interface Inquiry<Note, Found> {
  /** What became of the deed, or something falsy where it did not happen. Rejects where unknown. */
  ask: (note: Note) => Promise<Found>
  /** `isOwn` is false for the deed of an earlier visit, whose form this page never showed. */
  learnt: (found: Found | undefined, isOwn: boolean) => unknown
  /** The call of an earlier visit has got its own answer while this page waited for it. */
  ended?: () => unknown
}

/** A page's side of a deed that must not happen twice: it asks what an unheard one came to. */
export function useDeed<Note, Found>(doubt: Doubt<Note>, inquiry: Inquiry<Note, Found>) {
  const hasClosed = useHasClosed()
  const isSending = ref(false)
  const isAsking = ref(false)
  /** Each member has their own doubts, and the storage tells nobody of a sign-in. */
  const askedFor = ref(presentMember())
  /** The page shows `UnsureNotice` and no old sum, and its button calls `findOut`. */
  const isUnsure = computed(() => {
    void askedFor.value
    return doubt.note !== undefined && !isSending.value
  })
  let sentBy: string | undefined

  async function findOut() {
    askedFor.value = presentMember()
    if (!isUnsure.value || isAsking.value || hasClosed()) return
    const member = presentMember()
    /** An outcome does not concern whoever has signed in since. */
    const isGone = () => hasClosed() || isReplaced(member)
    const isOwn = sentBy === member
    let wasAsked = false
    let found: Found | undefined
    isAsking.value = true
    try {
      found = await doubt.findOut(async (note) => {
        wasAsked = true
        const told = await inquiry.ask(note)
        // Nobody is there to be told: the doubt is left to the member's next visit.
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

  /** The good answer. Without one a refusal has been said, or `learnt` told, or it stays unsure. */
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
