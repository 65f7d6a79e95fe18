/**
 * The element that scrolls another one. An observer's margin works for that element only, not for
 * the window.
 */
export function scrollerOf(element: HTMLElement): HTMLElement | null {
  const parent = element.parentElement
  if (!parent || /auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  return scrollerOf(parent)
}
