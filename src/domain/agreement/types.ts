import type { Id } from '@/store/types'

/** A study agreement, which is signed in the app. */
export interface Agreement {
  title?: string
  /** A date, with or without a clock part. */
  agreementEndTime?: string | null
  orderDetailVo?: { orderId?: Id; productName?: string }
}

/** A contract, which is signed on its web pages. */
export interface Contract {
  contractName?: string
  contractId?: Id
  templateId?: Id
  recordId?: Id
  productName?: string
}

export interface AgreementLists {
  agreementList?: Agreement[] | null
  contractList?: Contract[] | null
}

export type AgreementEntry = (Agreement & { type: 1 }) | (Contract & { type: 2 })
