/*
 * Turns the address query into the entry that the page's parts share; replay and playTime pass
 * through unchanged, an absent tabIndex becomes 0, and isFromLectureRecord can be true only if
 * isTheirs is.
 */
import type { Query } from '@/platform/pages'
import { given } from '@/util/given'

/** Reads from the page's address how it was opened. */
export const readEntry = (query: Query, isTheirs = false) => ({
  courseId: given(query.id),
  goodsId: given(query.goodsId),
  mealId: given(query.mealId),
  activityId: given(query.activityId),
  wish: { moduleId: given(query.moduleId), replay: query.replay, playTime: query.playTime },
  tabIndex: Number(given(query.tabIndex) ?? 0),
  isAudition: query.isAudition === '1',
  isFromLectureRecord: isTheirs && (given(query.isFromLectureRecord) ?? '0') !== '0',
})

export type Entry = ReturnType<typeof readEntry>
