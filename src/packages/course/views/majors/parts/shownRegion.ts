import { computed, shallowRef } from 'vue'
import { useRootStore } from '@/store'
import type { Region } from '@/store/types'

/**
 * The region whose self-study majors are listed: the learner's own, until they look at another one.
 * It becomes their own only when they choose a major there, because courses are ordered for the
 * learner's region.
 */
export function shownRegion() {
  const store = useRootStore()
  const lookedAt = shallowRef<Region>()
  return {
    region: computed(() => lookedAt.value ?? (store.adress || undefined)),
    lookAt: (region: Region) => (lookedAt.value = region),
  }
}

export type ShownRegion = ReturnType<typeof shownRegion>
