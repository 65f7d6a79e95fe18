import { guestCall } from '@/request/calls'
import type { Id } from '@/store/types'
import { dayCount } from '@/util/dates'

/** What the school tells of the next exam of a major, in one region or in all of them. */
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
  /** 0 for an item that stands on top. */
  parentId: Id
  name: string
  /** HTML. */
  details?: string | null
}

export const getTimeAxis = guestCall<TimeAxis[]>('/api-pro/school/org/getTimeAxis')

/** The next exam of a major for a countdown. Empty while there is none. */
export interface ExamDate extends TimeAxis {
  /** Days from today until the exam. */
  dayCount?: number
}

/** The exam that a time axis leads to. */
export function nextExam({ data }: { data?: TimeAxis[] }): ExamDate {
  const next = data?.[0]
  return next ? { ...next, dayCount: dayCount(next.overTime) } : {}
}
