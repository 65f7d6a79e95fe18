import { computed, watch } from 'vue'
import type { Chapter } from '@/domain/course/chapter'
import { isInSight, usePage } from '@/platform/pages'
import { useClock } from '@/util/clock'
import { oneAtATime } from '@/util/oneAtATime'
import { classesAbove, isOnAir, liveClass, turnToAsk } from './liveClass'

/**
 * The live class of a course page. Whether it has begun or ended is the school's word, for which
 * `askAgain` renews the chapters: the phone's clock only says when that is worth it.
 */
export function useLiveClass(
  chapters: () => Chapter[],
  mayEnter: (chapter: Chapter) => boolean,
  askAgain: () => Promise<unknown>,
) {
  const page = usePage()
  const now = useClock()
  const live = computed(() => liveClass(chapters(), mayEnter, now.value))
  const turn = computed(() => (live.value ? turnToAsk(live.value, now.value) : 0))
  const { alone } = oneAtATime()
  const ask = alone(askAgain)
  // A page that is out of sight asks at the return to it.
  watch(turn, (count) => void (count && isInSight(page) && ask()))

  return {
    /** The one to announce. */
    live,
    /** With whatever else is on air beside it. */
    lives: computed(() => classesAbove(chapters(), live.value)),
    /** It is on air, and the learner may enter. */
    door: computed(() =>
      live.value && isOnAir(live.value) && mayEnter(live.value) ? live.value : undefined,
    ),
  }
}
