import { computed, ref } from 'vue'
import { finishDoubt, finishTaken, isHandedIn, type Finish } from '@/domain/answering/owed/finish'
import { silent } from '@/request/school/calls'
import { awaitsSignIn, type Origin } from '@/request/owed'

const askedOnce = { ...silent, once: true }

/** Asks the service about a finish that got no answer, even one from before a reload. */
export function useFinishDoubt(finish: Finish, owner: () => Origin) {
  const doubt = finishDoubt(finish.answerId, () => owner().member)
  const questions = ref(0)

  async function ask() {
    if (awaitsSignIn(owner())) throw new Error('Only its own member can ask about an attempt')
    const isIn = await isHandedIn(finish, askedOnce)
    if (isIn) await finishTaken(finish.answerId)
    return isIn
  }

  return {
    during: <Given>(call: () => Promise<Given>) => doubt.during(true, call),
    isUnsure: computed(() => doubt.isOpen),
    isAsking: computed(() => questions.value > 0),

    /** Resolves with false while the doubt remains. */
    async findOut() {
      questions.value++
      await doubt.findOut(ask).catch(() => {})
      questions.value--
      return !doubt.note
    },
    /** Checks whether the service has refused because the paper is already handed in. */
    explainsRefusal: () => ask().catch(() => false),
  }
}
