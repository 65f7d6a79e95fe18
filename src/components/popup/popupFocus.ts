import type { PopupInstance } from 'vant'
import { nextTick, unref, useTemplateRef, watch, type Ref } from 'vue'
import { focusTop, lastPressed, returnFocus } from '@/platform/screen/focus'

/**
 * Moves the focus into the popup with the template ref "popup" when it opens, and back to what has
 * opened it when it closes.
 */
export function movePopupFocus(show: Ref<boolean>, frame: () => Element | undefined) {
  const popup = useTemplateRef<PopupInstance>('popup')
  let opener: HTMLElement | null = null

  async function enter() {
    // By then it is visible, and another popup that closes for it has returned the focus.
    await nextTick()
    opener = lastPressed()
    const sheet = unref(popup.value?.popupRef)
    if (!sheet?.contains(document.activeElement)) sheet?.focus({ preventScroll: true })
  }

  function leave() {
    if (!opener || !document.activeElement?.closest('[role=dialog]')) return
    if (opener.isConnected) returnFocus(opener)
    else if (frame()) focusTop(frame()!)
  }

  watch(show, (shows) => (shows ? enter() : leave()), { immediate: true })
}
