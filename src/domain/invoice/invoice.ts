import { memberCall } from '@/request/school/calls'
import type { Id } from '@/store/types'

/** A paid order with the state of its invoice. */
export interface InvoiceRecord {
  id?: Id
  orderId: Id
  orderNo?: string
  orderMoney?: Id
  orderCreateTime?: string
  applyStatus?: Id | null
  /** 1 for an ordinary VAT invoice, any other value for a special one. */
  invoiceType?: Id
  /** 1 for an invoice to a person, any other value for one to an organisation. */
  openType?: Id
  name?: string
  companyName?: string
  /** 1 for the training fee. */
  details?: Id
  addressee?: string
  consigneeAddress?: string
  phone?: string
  expressCompany?: string
  expressNum?: string
  createTime?: string
  invoiceTime?: string
  sendTime?: string
}

export const getInvoice = memberCall<InvoiceRecord[]>('/api-pro/school/member/invoice/list')

/** The states by the value of `applyStatus`. */
export const invoiceStates = [
  { text: '未申请', tone: 'open', offers: 'apply' },
  { text: '待开票', tone: 'open', offers: 'cancel' },
  { text: '已开票', tone: 'done', offers: 'details' },
  { text: '已寄送', tone: 'done', offers: 'details' },
  { text: '已取消', tone: 'off', offers: 'apply' },
] as const

const unknownState = { ...invoiceStates[4], offers: 'details' } as const

export const stateOf = ({ applyStatus }: InvoiceRecord) =>
  invoiceStates.find((_state, value) => value == applyStatus) ?? unknownState
