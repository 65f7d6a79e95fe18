import { onBeforeUnmount, ref, watch } from 'vue'
import { closeOnBackPress } from '@/components/popup/backPress'
import { onFullScreenLeft, setFullScreen } from '@/platform/screen/fullScreen'
import { topPage } from '@/platform/pages'

/** Whether a player fills the screen. Esc, the back key, another page and its own end leave it. */
export function useFullScreen(changed: (fullScreen: boolean) => void) {
  const isFullScreen = ref(false)
  const leave = () => (isFullScreen.value = false)

  watch(
    isFullScreen,
    (on, _, onEnd) => {
      setFullScreen(on)
      if (on) onEnd(onFullScreenLeft(leave))
      changed(on)
    },
    // A player that is being taken away has no later moment.
    { flush: 'sync' },
  )
  closeOnBackPress(isFullScreen)
  watch(topPage, leave)
  onBeforeUnmount(leave)
  return isFullScreen
}
