import { reactive, ref, shallowRef } from 'vue'
import { setStorage } from '@/platform/storage'

/** The tick of a sign-in page. No way of signing in begins without it: `ConsentSheet` asks. */
export function useConsent({ isTicked = false } = {}) {
  const isAgreement = ref(isTicked)
  const waiting = shallowRef<() => unknown>()

  return reactive({
    isAgreement,
    waiting,
    /** Takes the step at once, or when the learner has agreed. */
    before(step: () => unknown) {
      if (isAgreement.value) return step()
      waiting.value = step
    },
    decline: () => void (waiting.value = undefined),
    give() {
      const step = waiting.value
      waiting.value = undefined
      isAgreement.value = true
      setStorage('isAgreement', true)
      step?.()
    },
  })
}

export type Consent = ReturnType<typeof useConsent>
