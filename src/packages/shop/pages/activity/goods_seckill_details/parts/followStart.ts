import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { onMoment } from '@/platform/pages/moments'
import { readMoment } from '@/util/dates'

const notStarted = 1

/** Reloads an offer when its sale starts while the learner is waiting on the page. */
export function followStart(offer: () => StoreSeckill | undefined, load: () => unknown) {
  onMoment(
    () => Number(readMoment(offer()?.startTime)),
    () => offer()?.seckillStatus == notStarted && load(),
  )
}
