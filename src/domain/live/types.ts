import type { CourseRow } from '@/domain/course/types'
import type { Id } from '@/store/types'

export interface LiveRow extends CourseRow {
  /** 1 on air, 2 over with a replay, 3 booked by the member, 4 open for booking. */
  liveStatus?: Id | null
  liveDateDay?: string | null
  liveDateText?: string | null
  liveDateTimeText?: string | null
  majorName?: string | null
  /** The list of all live classes has this instead of a price. */
  isFree?: Id | null
}
