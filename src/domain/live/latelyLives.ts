import { guestCall } from '@/request/school/calls'
import type { LiveRow } from './types'

/** All live classes around today, in one answer. */
export const selectLatelyLivelist = guestCall<unknown, LiveRow>(
  '/api-pro/school/course/selectLatelyLiveList',
)
