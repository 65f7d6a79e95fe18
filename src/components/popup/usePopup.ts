import { inject, shallowRef, watch, type Ref } from 'vue'
import { pageKey } from '@/platform/pages/hooks'
import { closeOnBackPress } from './backPress'

/**
 * What all popups share: the back button closes them, and they are drawn straight into their page's
 * frame, since a sliding tab or a scrolling box around them would hold them fast.
 */
export function usePopup(show: Ref<boolean>, isCloseable?: () => boolean) {
  closeOnBackPress(show, isCloseable)

  const page = inject(pageKey, null)
  const frame = shallowRef<Element>()
  watch(
    show,
    (shows) => {
      if (shows) frame.value ??= page?.scroller?.parentElement ?? undefined
    },
    { immediate: true, flush: 'sync' },
  )
  return { frame }
}
