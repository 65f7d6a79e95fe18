// Other programs may still name this. Nothing in the app uses it.
import { memberCall } from '@/request/school/calls'

/** How many notices the member has not read. */
export const getUnreadNotice = memberCall<number>('/api-pro/school/member/getNoReadNoticeCount')
