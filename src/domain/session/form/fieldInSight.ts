import { onScopeDispose, type Ref } from 'vue'

/** The keyboard covers half of the screen. This keeps the current field visible above it. */
export function useFieldInSight(field: Readonly<Ref<HTMLElement | null>>) {
  const show = () => field.value?.scrollIntoView({ block: 'center' })
  const stop = () => window.visualViewport?.removeEventListener('resize', show)
  onScopeDispose(stop)
  return { start: () => window.visualViewport?.addEventListener('resize', show), stop }
}
