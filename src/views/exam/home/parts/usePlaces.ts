import { computed, shallowRef, watch } from 'vue'
import { useBriefWait } from '@/components/layout/useBriefWait'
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
  const isWaiting = useBriefWait(() => missing.value.length > 0, patience)
  const late = shallowRef<Card[]>([])
  const settle = () => void (late.value = isWaiting.value ? [] : missing.value)

  watch(isWaiting, settle)
  onPageShow(settle)

  return {
    /** Whether the cards have their places. */
    isSettled: computed(() => !isWaiting.value),
    isLate: (card: Card) => late.value.includes(card),
  }
}
