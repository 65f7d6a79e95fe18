import { ref } from 'vue'
import type { Viewer } from '../../classroom/talk'
import { useLiveEvents } from '@/platform/live/liveSdk'
import { useTimer } from '@/util/useTimer'

export interface PrizeDate {
  viewerName: string
  /** 1 if this viewer wins the trophy. */
  result: 0 | 1
}

/** The trophy that the teacher has just awarded, for as long as it shows. */
export function usePrize(viewer: Viewer) {
  const prizeDate = ref<PrizeDate>()
  const showing = useTimer()
  useLiveEvents({
    prize_send({ viewerId, viewerName }) {
      prizeDate.value = { viewerName, result: viewerId == viewer.id ? 1 : 0 }
      showing.start(2500, () => (prizeDate.value = undefined))
    },
  })
  return prizeDate
}
