import { onMounted, onScopeDispose } from 'vue'

/**
 * Reports the size of an element, first at once and then whenever it changes, for as long as the
 * component lives.
 */
export function onResize(element: () => Element, resized: () => void) {
  const observer = new ResizeObserver(resized)
  onMounted(() => observer.observe(element()))
  onScopeDispose(() => observer.disconnect())
}
