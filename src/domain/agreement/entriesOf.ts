import type { AgreementEntry, AgreementLists } from './types'

/** Joins the service's two lists: first all agreements, then all contracts. */
export const entriesOf = ({ data }: { data?: AgreementLists | null }): AgreementEntry[] => [
  ...(data?.agreementList ?? []).map((agreement) => ({ ...agreement, type: 1 as const })),
  ...(data?.contractList ?? []).map((contract) => ({ ...contract, type: 2 as const })),
]
