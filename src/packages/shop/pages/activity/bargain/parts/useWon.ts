import { computed, watch } from 'vue'
import { getBargainUser, type BargainRecord } from '@/domain/promotion/bargain/calls'
import { useHasEnded } from '@/domain/promotion/hasEnded'
import { loadable } from '@/request/load/loadable'

/** The status of a bargain that is cut to the end and has no order yet. */
const toBeBought = 4

/**
 * Whether the goods of a successful bargain can still be bought at its price. The record only says
 * that the bargain succeeded, even if the goods were bought long ago, so this asks for the bargain
 * itself.
 */
export function useWon(record: () => BargainRecord) {
  const hasEnded = useHasEnded(() => record().stopTime)
  const mayBeWon = computed(() => record().status == 3 && !record().orderNo && !hasEnded.value)
  const bargain = loadable(
    () => getBargainUser({ bargainId: record().id, bargainUserId: record().bargainUserId }),
    { tells: false },
  )
  // A reloaded list brings new records, and the learner may have bought the goods since.
  watch(record, () => mayBeWon.value && bargain.load(), { immediate: true })
  return {
    isWon: computed(() => mayBeWon.value && Number(bargain.content?.bargainStatus) === toBeBought),
    isUnknown: computed(() => mayBeWon.value && bargain.isFirstLoad),
  }
}
