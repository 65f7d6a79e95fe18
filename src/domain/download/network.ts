import { ref } from 'vue'

/** For networks that claim to be online but carry nothing. */
const nextTryAfter = 15_000

/** The queue is running, and continues by itself when the network is back. */
export const waitsForNetwork = ref(false)

let endWait: (() => void) | undefined

export function waitForNetwork(tryAgain: () => void) {
  stopWaiting()
  waitsForNetwork.value = true
  const timer = setTimeout(tryAgain, nextTryAfter)
  addEventListener('online', tryAgain)
  endWait = () => {
    clearTimeout(timer)
    removeEventListener('online', tryAgain)
  }
}

export function stopWaiting() {
  waitsForNetwork.value = false
  endWait?.()
}
