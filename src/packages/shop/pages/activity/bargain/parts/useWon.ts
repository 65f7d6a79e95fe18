import { computed, watch } from 'vue'
import { getBargainUser, type BargainRecord } from '@/domain/promotion/bargain/calls'
import { useHasEnded } from '@/domain/promotion/hasEnded'
import { loadable } from '@/request/load/loadable'

/** A bargain's own status for one that is cut to the end and has no order yet. */
const toBeBought = 4

/**
 * Whether the goods of a successful bargain can still be bought at its price. The record says only
 * that it has succeeded, also where it was bought long ago: the bargain itself knows.
 */
export function useWon(record: () => BargainRecord) {
  const hasEnded = useHasEnded(() => record().stopTime)
  const bargain = loadable(
    () => getBargainUser({ bargainId: record().id, bargainUserId: record().bargainUserId }),
    { tells: false },
  )
  // A list that comes anew brings new records: the learner may have bought it from here meanwhile.
  const ask = ({ status, orderNo }: BargainRecord) =>
    status == 3 && !orderNo && !hasEnded.value && bargain.load()
  watch(record, ask, { immediate: true })
  return computed(() => !hasEnded.value && Number(bargain.content?.bargainStatus) === toBeBought)
}
