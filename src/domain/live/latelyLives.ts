import { guestCall } from '@/request/school/calls'
import type { LiveRow } from './types'

/** The lives around today, all at once. */
export const selectLatelyLivelist = guestCall<unknown, LiveRow>(
  '/api-pro/school/course/selectLatelyLiveList',
)
