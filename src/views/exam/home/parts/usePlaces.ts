import { computed, ref, watch } from 'vue'
import { onPageShow } from '@/platform/pages'

/** How long the content further down waits for the cards above it, in milliseconds. */
const patience = 1500

/**
 * Keeps anything that can be tapped from moving away from a finger. If a card loads too late to get
 * its place above the others, it shows below them until the next visit.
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
