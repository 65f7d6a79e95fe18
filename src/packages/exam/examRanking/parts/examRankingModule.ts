/*
 * Supplies a timed exam's ranking in pages of 20 rows; when the query has no timingId, the list is
 * empty and no ranking is requested.
 */
import { usePagedList } from '@/request/load/usePagedList'
import { getRankingList, type TimingRankRow } from '@/domain/bank/ranking/rankings'
import { definePageModule } from '@/platform/pages'
import { rowsOf } from '@/request/load/rowsOf'

export const examRankingModule = definePageModule('examRankingModule', ({ query }) => ({
  topList: usePagedList<TimingRankRow>(
    async ({ num, size }) =>
      query.timingId
        ? rowsOf(getRankingList(query.timingId, { pageNum: num, pageSize: size }))
        : [],
    { size: 20 },
  ),
}))
