import { onMounted, onScopeDispose } from 'vue'

/** Tells of an element's first size and of every other, as long as the component lives. */
export function onResize(element: () => Element, resized: () => void) {
  const observer = new ResizeObserver(resized)
  onMounted(() => observer.observe(element()))
  onScopeDispose(() => observer.disconnect())
}
