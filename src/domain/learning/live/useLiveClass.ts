import { computed, watch } from 'vue'
import type { Chapter } from '@/domain/course/chapter'
import { isInSight, usePage } from '@/platform/pages'
import { useClock } from '@/util/clock'
import { oneAtATime } from '@/util/oneAtATime'
import { classesAbove, isOnAir, liveClass, mayGoOn, minute, turnToAsk } from './liveClass'

/**
 * The live class of a course page. The school decides whether it has begun or ended, and `askAgain`
 * reloads the chapters to find out. The phone's clock only says when to ask.
 */
export function useLiveClass(
  chapters: () => Chapter[],
  mayEnter: (chapter: Chapter) => boolean,
  askAgain: () => Promise<unknown>,
) {
  const page = usePage()
  const now = useClock()
  // The school should not meet all phones that wait for a class in the same second.
  const share = Math.random()
  const live = computed(() => liveClass(chapters(), mayEnter, now.value))
  const turn = computed(() => (live.value ? turnToAsk(live.value, now.value + share * 10_000) : 0))
  const { alone } = oneAtATime()
  const ask = alone(askAgain)
  // A page that is covered asks when the learner returns to it.
  watch(turn, (count) => void (count && isInSight(page) && ask()))
  watch(
    () => Math.floor(now.value / minute + share),
    () => void (isInSight(page) && mayGoOn(chapters(), now.value) && ask()),
  )

  return {
    /** The class to announce. */
    live,
    /** The same, together with any others on air. */
    lives: computed(() => classesAbove(chapters(), live.value)),
    /** The class on air that the learner may enter. */
    door: computed(() =>
      live.value && isOnAir(live.value) && mayEnter(live.value) ? live.value : undefined,
    ),
  }
}
