import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { onMoment } from '@/platform/pages/moments'
import { readMoment } from '@/util/dates'

const notStarted = 1

/** Loads an offer anew when its sale begins under the eyes of whoever waits for it. */
export function followStart(offer: () => StoreSeckill | undefined, load: () => unknown) {
  onMoment(
    () => Number(readMoment(offer()?.startTime)),
    () => offer()?.seckillStatus == notStarted && load(),
  )
}
