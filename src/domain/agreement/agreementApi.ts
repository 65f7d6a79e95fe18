import { memberCall } from '@/request/calls'
import type { AgreementLists } from './types'

/** What waits for the member's signature. */
export const getNotData = memberCall<AgreementLists>(
  '/api-pro/school/member/agreement/getUnSignAgreementInfo',
)
