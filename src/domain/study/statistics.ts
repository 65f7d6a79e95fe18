import { directCall } from '@/request/school/directCall'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { bearer } from '@/request/signIn/presentMember'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import type { Week } from './week'

export interface LearningStatistics {
  /** Both in seconds. */
  todayTime?: number | null
  totalTime?: number | null
  /** The number of days on which the learner has studied, consecutive or not. */
  consecutiveDay?: number | null
  /** Number of finished lessons. */
  endCourse?: number | null
}

/**
 * The learner's figures. A page works without them, so a failure shows dashes and does not ask for
 * a sign-in.
 */
export function learningStatistics(week: () => Week) {
  const store = useRootStore()
  return loadable<LearningStatistics>(() => (store.uid ? ask(store.uid, week()) : nothingToAsk()), {
    initial: {},
    tells: false,
  })
}

const ask = (userId: Id, { first, last }: Week) =>
  directCall<LearningStatistics>('/api-pro/school/member/videoLog/statistics', {
    header: { 'content-type': 'application/x-www-form-urlencoded', ...bearer() },
    data: { userId, startTime: first.format('YYYY-MM-DD'), endTime: last.format('YYYY-MM-DD') },
  })

const inUnits = (seconds: number | null | undefined, unit: number) =>
  ((seconds ?? 0) / unit).toFixed(1)

/** Today's figure first. */
export const figuresOf = ({
  todayTime,
  endCourse,
  totalTime,
  consecutiveDay,
}: LearningStatistics) => [
  { label: '今日学习', value: inUnits(todayTime, 60), unit: '分钟' },
  { label: '完成课程', value: endCourse ?? 0, unit: '节' },
  { label: '累计学习', value: inUnits(totalTime, 3600), unit: '小时' },
  { label: '总计学习', value: consecutiveDay ?? 0, unit: '天' },
]
