/*
 * Gives a page the daily top list for the subject in its address.
 */
import { dailyTopList } from '@/domain/bank/ranking/rankings'
import { definePageModule } from '@/platform/pages'

export const everydayRankModule = definePageModule('everydayRankModule', ({ query }) => ({
  topList: dailyTopList(() => query.subjectId),
}))
