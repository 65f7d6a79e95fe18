import { guestCall } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { isSelfStudy } from '@/store/learnersMajor'
import type { Id } from '@/store/types'
import { dayCount } from '@/util/dates'

/** What the school publishes about the next exam of a major, in one region or in all of them. */
export interface TimeAxis {
  year?: Id
  majorName?: string
  startTime?: string
  overTime?: string
  signUpTime?: string
  zkzTime?: string
  examTime?: string
  selectScoreTime?: string
  getCardTime?: string
  timeAxisItemList?: GuideItem[] | null
}

/** A chapter of the guide to an exam. */
export interface GuideItem {
  itemId: Id
  /** 0 for an item at the top level. */
  parentId: Id
  name: string
  /** HTML. */
  details?: string | null
}

export const getTimeAxis = guestCall<TimeAxis[]>('/api-pro/school/org/getTimeAxis')

export const isAhead = ({ overTime }: TimeAxis) => dayCount(overTime) !== undefined

/**
 * The exam to count down to. The self-study exam takes place twice a year, and the list may begin
 * with one that is past.
 */
export function examToShow(exams?: TimeAxis[] | null, majorId?: Id | null) {
  const next = isSelfStudy(useRootStore().majorDicts, majorId) && exams?.find(isAhead)
  return next || exams?.[0]
}
