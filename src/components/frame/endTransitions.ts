import { watch, type Ref } from 'vue'

/**
 * Ends the transitions inside a page that gets covered. The browser never ends those that it no
 * longer shows, such as a slide of the banners, and would draw for them until the learner returns.
 */
export function endTransitions(isTop: () => boolean, frame: Readonly<Ref<HTMLElement | null>>) {
  async function end() {
    // The page shows until the one above has slid over it.
    await Promise.allSettled(frame.value!.getAnimations().map(({ finished }) => finished))
    if (isTop() || !frame.value) return
    for (const change of frame.value.getAnimations({ subtree: true }))
      if (change instanceof CSSTransition) change.finish()
  }
  watch(isTop, (shows) => void (shows || end()), { flush: 'post' })
}
