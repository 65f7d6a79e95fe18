// Agreed for this client, and unused: no build contains it.
import { memberCall } from '@/request/school/calls'

/** How many notices the member has not read. */
export const getUnreadNotice = memberCall<number>('/api-pro/school/member/getNoReadNoticeCount')
