import { onBeforeUnmount, ref, watch } from 'vue'
import { closeOnBackPress } from '@/components/popup/backPress'
import { onFullScreenLeft, setFullScreen } from '@/platform/screen/fullScreen'
import { topPage } from '@/platform/pages'

/** Whether a player is in full screen. Esc, the back key, another page and its removal end it. */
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
    // For a player that is being removed, later would be too late.
    { flush: 'sync' },
  )
  closeOnBackPress(isFullScreen)
  watch(topPage, leave)
  onBeforeUnmount(leave)
  return isFullScreen
}
