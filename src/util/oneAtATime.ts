import { ref } from 'vue'

/** Makes steps of which only one runs at a time: a tap while `isBusy` does nothing. */
export function oneAtATime() {
  const isBusy = ref(false)
  const alone = (step: () => Promise<unknown>) => async () => {
    if (isBusy.value) return
    isBusy.value = true
    await step().finally(() => (isBusy.value = false))
  }
  return { isBusy, alone }
}
