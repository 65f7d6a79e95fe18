import { ref } from 'vue'

/** Creates steps of which only one can run at a time. A tap while `isBusy` does nothing. */
export function oneAtATime() {
  const isBusy = ref(false)
  const alone =
    <Given extends unknown[]>(step: (...given: Given) => Promise<unknown>) =>
    async (...given: Given) => {
      if (isBusy.value) return
      isBusy.value = true
      await step(...given).finally(() => (isBusy.value = false))
    }
  return { isBusy, alone }
}
