import { onBeforeUnmount, ref, watch } from 'vue'
import { closeOnBackPress } from '@/components/popup/backPress'
import { onFullScreenLeft, setFullScreen } from '@/platform/screen/fullScreen'
import { topPage, usePage } from '@/platform/pages'
import { catchBackKey } from '@/platform/pages/spareEntry'

/** Whether a player fills the screen. Esc, the back key, another page and its own end leave it. */
export function useFullScreen(changed: (fullScreen: boolean) => void) {
  const page = usePage()
  const isFullScreen = ref(false)
  const leave = () => (isFullScreen.value = false)

  watch(
    isFullScreen,
    (on, _, onEnd) => {
      setFullScreen(on)
      if (on) for (const stop of [onFullScreenLeft(leave), catchBackKey(page, leave)]) onEnd(stop)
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
