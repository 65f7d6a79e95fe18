import type { PopupInstance } from 'vant'
import { nextTick, unref, useTemplateRef, watch, type Ref } from 'vue'
import { focusTop, isTyping, lastPressed, returnFocus } from '@/platform/screen/focus'

/**
 * Moves the focus into the popup with the template ref "popup" when it opens, and back to what has
 * opened it when it closes.
 */
export function movePopupFocus(show: Ref<boolean>, frame: () => Element | undefined) {
  const popup = useTemplateRef<PopupInstance>('popup')
  const sheet = () => unref(popup.value?.popupRef)
  let opener: HTMLElement | null = null

  async function enter() {
    // By then it is visible, and another popup that closes for it has returned the focus.
    await nextTick()
    opener = lastPressed()
    if (!isTyping() && !sheet()?.contains(document.activeElement))
      sheet()?.focus({ preventScroll: true })
  }

  function leave() {
    const before = document.activeElement
    // The focus may be in another popup, which this one has opened.
    const own = sheet() ?? before?.closest('[role=dialog]')
    if (!opener || (before !== document.body && !own?.contains(before))) return
    returnFocus(opener)
    // A sheet that has opened by itself may follow a press on another page.
    if (document.activeElement === before && frame()) focusTop(frame()!)
  }

  watch(show, (shows) => (shows ? enter() : leave()), { immediate: true })
}
