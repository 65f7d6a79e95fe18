import { memberCall, silent } from '@/request/calls'
import { nothingToAsk } from '@/request/loadable'
import { useRootStore } from '@/store'
import type { AgreementLists, AgreementText } from './types'

export const agreementService = '/api-pro/school/member/agreement'

/** What the member has signed. */
export const getData = memberCall<AgreementLists>(`${agreementService}/getAgreementInfo`)

/** What waits for the member's signature. */
export const getNotData = memberCall<AgreementLists>(`${agreementService}/getUnSignAgreementInfo`)

const getNegotiate = memberCall<{ agreement?: AgreementText }>(
  `${agreementService}/selectAgreement`,
)

/** The text of a signed agreement, for a `loadable`. */
export const askForSignedText = (treatyId?: string) =>
  treatyId ? getNegotiate({ userId: useRootStore().uid, treatyId }, silent) : nothingToAsk()
