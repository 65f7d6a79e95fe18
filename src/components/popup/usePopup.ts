import { inject, shallowRef, type Ref } from 'vue'
import { keepLoadsFromPage } from '@/components/list/pageLoads'
import { onPageReady } from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import { closeOnBackPress } from './backPress'

/** The kit makes the mask a button that has no name and hears no key. A tap on it closes all the same. */
const overlayProps: object = { role: undefined, tabindex: undefined }

/**
 * What all popups share: the back button closes them, and they are drawn straight into their page's
 * frame, since a sliding tab or a scrolling box around them would hold them fast.
 */
export function usePopup(show: Ref<boolean>, isCloseable?: () => boolean) {
  keepLoadsFromPage()
  const page = inject(pageKey, null)
  const frameOfPage = () => page?.scroller?.parentElement ?? undefined
  const frame = shallowRef(frameOfPage())
  if (!page) return { frame, overlayProps }

  closeOnBackPress(show, isCloseable)
  onPageReady(() => {
    // One that is open from the start stays where it is: moving would build it anew.
    if (!show.value) frame.value = frameOfPage()
  })
  return { frame, overlayProps }
}
