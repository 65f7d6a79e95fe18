import { watch, type Ref } from 'vue'
import type { OpenPage } from '@/platform/pages'
import { topPage } from '@/platform/pages/stack'
import { focusTop, lastPressed, returnFocus } from '@/platform/screen/focus'
import { painted } from '@/platform/screen/painted'

/**
 * Moves the focus to the top of a page that opens, and to the control that was left when the
 * learner returns.
 */
export function movePageFocus(page: OpenPage, frame: Readonly<Ref<HTMLElement | null>>) {
  let left: HTMLElement | null = null
  const hasFocus = () => frame.value!.contains(document.activeElement)

  async function arrive() {
    // This must not delay the page.
    await painted()
    // Before the first tap, the browser would draw a ring.
    if (page !== topPage() || !frame.value || !lastPressed() || hasFocus()) return
    if (left) returnFocus(left)
    if (!hasFocus()) focusTop(frame.value)
  }

  void page.drawn.then(arrive)
  watch(topPage, (top, before) => {
    if (page === top) void arrive()
    // The bar of another tab marks that tab.
    else if (page === before) left = top?.definition.tab ? null : lastPressed()
  })
}
