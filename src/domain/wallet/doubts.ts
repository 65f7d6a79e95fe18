import { doubtAbout } from '@/request/outcome/doubt'
import type { Id } from '@/store/types'

/** Balance and commission, as the shop tells them. */
export interface Funds {
  nowMoney?: Id | null
  brokeragePrice?: Id | null
}

/** `before` is what the shop said just before the call: the member's record may be days old. */
export interface TransferNote {
  price: number
  before: Funds
}

/** `known` are the withdrawals of this amount that stood in the records before the call. */
export interface WithdrawalNote {
  money: number
  known: string[]
}

export const transferDoubt = doubtAbout<TransferNote>('transfer')
export const withdrawalDoubt = doubtAbout<WithdrawalNote>('withdrawal')

/** While this holds, a commission or balance that was loaded earlier may be wrong. */
export const areSumsInDoubt = () => Boolean(transferDoubt.note ?? withdrawalDoubt.note)
