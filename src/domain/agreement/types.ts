import type { Id } from '@/store/types'

/** A signature under a study agreement, with the state of the application to study again. */
export interface Treaty {
  treatyId?: Id
  /** 2 when the course is studied again. */
  treatyType?: number
  name?: string
  cardNumber?: string
  phonenumber?: string
  /** One of `restudyStates`; 0 or absent before an application. */
  status?: number | null
  createTime?: string
}

/** A study agreement, which is signed in the app. */
export interface Agreement {
  title?: string
  /** A date, with or without a clock part. */
  agreementEndTime?: string | null
  /** 1 when the member may apply to study again. */
  isReSign?: number
  agreement?: Treaty | null
  member?: Partial<
    Record<'userName' | 'cardNumber' | 'phonenumber' | 'province' | 'city' | 'area', string | null>
  >
  orderDetailVo?: Pick<OrderInfo, 'orderId' | 'productName' | 'payTime' | 'createTime'>
}

/** A contract, which is signed on its web pages. */
export interface Contract {
  contractName?: string
  contractId?: Id
  templateId?: Id
  recordId?: Id
  productName?: string
  signTime?: string
}

export interface AgreementText {
  title?: string
  /** HTML. */
  detail?: string
}

/** The course order that an agreement belongs to. */
export interface OrderInfo {
  orderId?: Id
  courseId?: Id
  productName?: string
  payTime?: string
  createTime?: string
  /** Empty when it has no end. */
  validEndTime?: string | null
}

export interface AgreementLists {
  agreementList?: Agreement[] | null
  contractList?: Contract[] | null
}

export type AgreementEntry = (Agreement & { type: 1 }) | (Contract & { type: 2 })
