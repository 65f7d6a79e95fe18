import { ref, watch } from 'vue'
import { isIos } from '@/platform/system'
import { emitAppEvent, useAppEvent } from '@/platform/events'

/** The speed of the network while the learner waits for a video. Only Android can measure it. */
export function useInternetSpeed(isLoading: () => boolean) {
  const internetSpeed = ref('')
  useAppEvent('onNetSpeed', (text) => (internetSpeed.value = text))
  watch(
    isLoading,
    (loading, _, onEnd) => {
      if (!loading || isIos()) return
      const timer = setTimeout(() => emitAppEvent('androidGetNetSpeed'), 1000)
      onEnd(() => clearTimeout(timer))
    },
    { immediate: true },
  )
  return internetSpeed
}
