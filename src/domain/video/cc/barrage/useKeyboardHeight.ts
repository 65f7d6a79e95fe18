import { onScopeDispose, ref } from 'vue'

/** How much of the window the on-screen keyboard covers at the bottom, in pixels. */
export function useKeyboardHeight() {
  const keyboardHeight = ref(0)
  function measure() {
    // In a portrait window the player is rotated, so the keyboard is not at its bottom.
    const covered = innerWidth > innerHeight ? innerHeight - visualViewport!.height : 0
    keyboardHeight.value = Math.max(0, Math.round(covered))
  }
  window.visualViewport?.addEventListener('resize', measure)
  onScopeDispose(() => window.visualViewport?.removeEventListener('resize', measure))
  return keyboardHeight
}
