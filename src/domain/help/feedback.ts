import { memberDeed } from '@/request/school/calls'

/** Both feedback pages send here, each its own fields. */
export const feedback = memberDeed('/api-pro/school/member/feedback', 'POST')
