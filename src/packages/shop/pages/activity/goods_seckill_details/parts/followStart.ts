import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { onMoment } from '@/platform/pages/moments'
import { useClock } from '@/util/clock'
import { readMoment } from '@/util/dates'

const notStarted = 1

const hour = 3_600_000

/**
 * Reloads an offer when its sale starts while the learner is waiting on the page. A sale of several
 * days names only its first start, so the page also asks at each full hour.
 */
export function followStart(offer: () => StoreSeckill | undefined, load: () => unknown) {
  const clock = useClock()
  function lastChance() {
    const start = Number(readMoment(offer()?.startTime))
    const fullHour = Math.floor(clock.value / hour) * hour
    return start <= clock.value ? Math.max(start, fullHour) : fullHour
  }
  onMoment(lastChance, () => offer()?.seckillStatus == notStarted && load())
}
