import { onScopeDispose, ref } from 'vue'

/** How much of the window's foot the on-screen keyboard covers, in pixels. */
export function useKeyboardHeight() {
  const keyboardHeight = ref(0)
  function measure() {
    // In an upright window the player lies across, and the keyboard is not at its foot.
    const covered = innerWidth > innerHeight ? innerHeight - visualViewport!.height : 0
    keyboardHeight.value = Math.max(0, Math.round(covered))
  }
  window.visualViewport?.addEventListener('resize', measure)
  onScopeDispose(() => window.visualViewport?.removeEventListener('resize', measure))
  return keyboardHeight
}
