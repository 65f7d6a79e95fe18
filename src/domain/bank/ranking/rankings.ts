import { callById, silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import type { Id } from '@/store/types'

export interface RankedLearner {
  avatar?: string | null
  nickName?: string | null
  name?: string | null
}

export interface TimingRankRow extends RankedLearner {
  score?: Id | null
}

interface DailyRankRow extends RankedLearner {
  ranking: number
  /** How many days the learner has punched in. */
  day?: number | null
}

const getRanking = callById<unknown, TimingRankRow>('/api-pro/exam/timing/ranking')
/** The learners of a timed exam, best first. */
export const getRankingList = (id: Id, page: { pageNum?: number; pageSize?: number } = {}) =>
  getRanking(id, { id, ...page }, silent)

const getTopList = callById<DailyRankRow[]>('/api-pro/exam/everyday/getTopList')

/** The learner's own place in a subject's daily practice, followed by the leaders. */
export const dailyTopList = (subjectId: () => Id | null | undefined) =>
  loadable<DailyRankRow[]>(
    () => (subjectId() ? getTopList(subjectId(), {}, silent) : nothingToAsk()),
    {
      initial: [],
      about: () => [subjectId()],
    },
  )

export const ownPlace = ({ ranking }: DailyRankRow) => (ranking > 100 ? '100+' : ranking)
