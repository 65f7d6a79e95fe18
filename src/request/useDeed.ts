import { computed, reactive, ref } from 'vue'
import { useHasClosed } from '@/platform/pages/hasClosed'
import type { Doubt } from './doubt'
import { isUnheard } from './failure'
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
  /** The page shows `UnsureNotice` and no old sum, and its button calls `findOut`. */
  const isUnsure = computed(() => doubt.note !== undefined && !isSending.value)
  let isOwn = false

  async function findOut() {
    if (!isUnsure.value || isAsking.value || hasClosed()) return
    let wasAsked = false
    let found: Found | undefined
    isAsking.value = true
    try {
      found = await doubt.findOut(async (note) => {
        wasAsked = true
        const told = await inquiry.ask(note)
        // Nobody is there to be told: the doubt is left to the next visit.
        if (hasClosed()) throw new Error('The page was closed')
        return told
      })
    } catch {
      return
    } finally {
      isAsking.value = false
    }
    if (!hasClosed()) await (wasAsked ? inquiry.learnt(found, isOwn) : inquiry.ended?.())
  }

  /** The good answer. Without one a refusal has been said, or `learnt` told, or it stays unsure. */
  async function send<Given>(note: Note, call: () => Promise<Given>) {
    if (doubt.note !== undefined) return void (await findOut())
    isOwn = isSending.value = true
    try {
      return await doubt.during(note, call).finally(() => (isSending.value = false))
    } catch (cause) {
      return void (await (isUnheard(cause) ? findOut() : tellFailure(cause)))
    }
  }

  return reactive({ isUnsure, isAsking, findOut, send })
}
