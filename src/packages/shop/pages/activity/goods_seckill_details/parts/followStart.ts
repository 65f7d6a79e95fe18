import { topPage, usePage } from '@/platform/pages'
import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { onMoment } from '@/util/clock'
import { readMoment } from '@/util/dates'

const notStarted = 1

/** Loads an offer anew when its sale begins under the eyes of whoever waits for it. */
export function followStart(offer: () => StoreSeckill | undefined, load: () => unknown) {
  const page = usePage()
  onMoment(
    () => Number(readMoment(offer()?.startTime)),
    () => offer()?.seckillStatus == notStarted && topPage() === page && load(),
  )
}
