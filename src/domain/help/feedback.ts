import { memberCall } from '@/request/calls'

/** Both feedback pages send here, each its own fields. */
export const feedback = memberCall('/api-pro/school/member/feedback', 'POST')
