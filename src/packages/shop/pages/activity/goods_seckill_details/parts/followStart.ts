import { watch } from 'vue'
import { topPage, usePage } from '@/platform/pages'
import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { useClock } from '@/util/clock'
import { readMoment } from '@/util/dates'

const notStarted = 1
/** The phone's clock may be a little ahead of the shop's, which would then still say "not yet". */
const tries = [0, 5_000, 60_000]

/** Loads an offer anew when its sale begins under the eyes of whoever waits for it. */
export function followStart(offer: () => StoreSeckill | undefined, load: () => unknown) {
  const page = usePage()
  watch(useClock(), (now, before) => {
    if (offer()?.seckillStatus != notStarted || topPage() !== page) return
    const start = Number(readMoment(offer()!.startTime))
    if (tries.some((wait) => before < start + wait && start + wait <= now)) load()
  })
}
