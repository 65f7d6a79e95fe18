import { memberDeed } from '@/request/school/calls'

/** Both feedback pages use this, each with its own fields. */
export const feedback = memberDeed('/api-pro/school/member/feedback', 'POST')
