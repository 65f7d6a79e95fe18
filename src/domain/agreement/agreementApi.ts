import { memberCall, silent } from '@/request/school/calls'
import { goodAnswer } from '@/request/outcome/failure'
import { nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import type { AgreementLists, AgreementText } from './types'

export const agreementService = '/api-pro/school/member/agreement'

/** What the member has signed. */
export const getData = memberCall<AgreementLists>(`${agreementService}/getAgreementInfo`)

/**
 * Returns the member's signature under an order's agreement, if there is one. Rejects with a
 * `Failure`.
 */
export async function signedTreaty(orderId?: Id) {
  const { data } = await goodAnswer(getData({ userId: useRootStore().uid }, silent))
  return data?.agreementList?.find(({ orderDetailVo }) => orderDetailVo?.orderId == orderId)
    ?.agreement
}

/** What still needs the member's signature. */
export const getNotData = memberCall<AgreementLists>(`${agreementService}/getUnSignAgreementInfo`)

const getNegotiate = memberCall<{ agreement?: AgreementText }>(
  `${agreementService}/selectAgreement`,
)

/** The text of a signed agreement, for a `loadable`. */
export const askForSignedText = (treatyId?: string) =>
  treatyId ? getNegotiate({ userId: useRootStore().uid, treatyId }, silent) : nothingToAsk()
