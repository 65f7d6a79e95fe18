import { reactive, ref, shallowRef } from 'vue'
import { setStorage } from '@/platform/storage'

/** The checkbox of a sign-in page. No sign-in starts without it: `ConsentSheet` asks for it. */
export function useConsent({ isTicked = false } = {}) {
  const isAgreement = ref(isTicked)
  const waiting = shallowRef<() => unknown>()

  return reactive({
    isAgreement,
    waiting,
    /** Runs the step at once, or after the learner has agreed. */
    before(step: () => unknown) {
      if (isAgreement.value) return step()
      waiting.value = step
    },
    decline: () => void (waiting.value = undefined),
    give() {
      const step = waiting.value
      waiting.value = undefined
      isAgreement.value = true
      // Agreed for this client. Nothing here reads it.
      setStorage('isAgreement', true)
      step?.()
    },
  })
}

export type Consent = ReturnType<typeof useConsent>
