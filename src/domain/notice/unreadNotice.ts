import { memberCall } from '@/request/school/calls'

/** How many notices the member has not read. No page shows that yet. */
export const getUnreadNotice = memberCall<number>('/api-pro/school/member/getNoReadNoticeCount')
