import { computed, ref, watch } from 'vue'
import { onPageShow } from '@/platform/pages'

/** In milliseconds: how long what lies further down waits for the cards above it. */
const patience = 1500

/**
 * What can be tapped must not move away from a finger. A card that comes too late to have its place
 * above the others stands below them until the next visit.
 */
export function usePlaces<Card extends string>(hasCome: Record<Card, () => boolean>) {
  const missing = computed(() =>
    (Object.keys(hasCome) as Card[]).filter((card) => !hasCome[card]()),
  )
  const late = ref<Card[]>()
  const settle = () => void (late.value = missing.value)

  watch(
    () => missing.value.length > 0,
    (waits, _, onEnd) => {
      if (!waits) return void (late.value ??= [])
      late.value = undefined
      const timer = setTimeout(settle, patience)
      onEnd(() => clearTimeout(timer))
    },
    { immediate: true },
  )
  onPageShow(() => late.value && settle())

  return {
    /** Whether the cards have their places. */
    isSettled: computed(() => !!late.value),
    isLate: (card: Card) => !!late.value?.includes(card),
  }
}
