import { inject, shallowRef, type Ref } from 'vue'
import { keepLoadsFromPage } from '@/components/list/pageLoads'
import { onPageReady } from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import { closeOnBackPress } from './backPress'
import { movePopupFocus } from './popupFocus'

/**
 * The kit makes the mask a button without a name that ignores the keyboard. This undoes that; a tap
 * still closes the popup.
 */
const overlayProps: object = { role: undefined, tabindex: undefined }

/**
 * What all popups share: the back button closes them, and they are drawn directly into their page's
 * frame, because a sliding tab or a scrolling box around them would hold them. The one with the
 * template ref "popup" takes the focus.
 */
export function usePopup(show: Ref<boolean>, isCloseable?: () => boolean) {
  keepLoadsFromPage()
  const page = inject(pageKey, null)
  const frameOfPage = () => page?.scroller?.parentElement ?? undefined
  const frame = shallowRef(frameOfPage())
  movePopupFocus(show, frameOfPage)
  if (!page) return { frame, overlayProps }

  closeOnBackPress(show, isCloseable)
  onPageReady(() => {
    // A popup that is open from the start stays where it is, because moving would create it again.
    if (!show.value) frame.value = frameOfPage()
  })
  return { frame, overlayProps }
}
