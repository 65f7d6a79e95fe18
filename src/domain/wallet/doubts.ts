import { doubtAbout } from '@/request/outcome/doubt'
import type { Id } from '@/store/types'

/** Balance and commission, according to the shop. */
export interface Funds {
  nowMoney?: Id | null
  brokeragePrice?: Id | null
}

/**
 * `before` is the shop's answer right before the request, because the member's record may be days
 * old.
 */
export interface TransferNote {
  price: number
  before: Funds
}

/** `known` are the withdrawals of this amount that were already in the records. */
export interface WithdrawalNote {
  money: number
  known: string[]
}

export const transferDoubt = doubtAbout<TransferNote>('transfer')
export const withdrawalDoubt = doubtAbout<WithdrawalNote>('withdrawal')

/** While it is true, a commission or balance that was loaded earlier may be wrong. */
export const areSumsInDoubt = () => Boolean(transferDoubt.note ?? withdrawalDoubt.note)
