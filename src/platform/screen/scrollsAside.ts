/**
 * Whether anything between an element and its `frame` can still scroll in the finger's direction.
 */
export function scrollsAside(touched: Element, frame: Element, way: number) {
  for (let box = touched; box !== frame && box.parentElement; box = box.parentElement) {
    const room = box.scrollWidth - box.clientWidth
    const left = way < 0 ? room - box.scrollLeft : box.scrollLeft
    if (left >= 1 && ['auto', 'scroll'].includes(getComputedStyle(box).overflowX)) return true
  }
  return false
}
