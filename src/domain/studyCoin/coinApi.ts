import { memberCall, memberDeed } from '@/request/school/calls'
import type { Id } from '@/store/types'

export interface CoinProduct {
  coin: Id
  /** The price in yuan. */
  money: Id
  /** Its id in the phone's store. */
  productid: string
  /** Its id at the school. */
  appleProductId: Id
}

export interface CoinMovement {
  title?: string
  createTime?: string
  /** Negative if it was spent. */
  coin: Id
}

const coins = '/api-pro/school/member/appleProduct'

export const getMemberappleproduct = memberCall<never, CoinProduct>(`${coins}/list`)
export const getMemberAccount = memberCall<{ studyCoin?: Id }>(`${coins}/account`)
export const appleRecharge = memberDeed<{ appleRechargeId?: Id }>(
  `${coins}/appleRecharge`,
  'POST',
  'form',
)
export const appleReceipt = memberCall(`${coins}/appleReceipt`, 'POST', 'form')
export const flowDetails = memberCall<never, CoinMovement>(`${coins}/flowDetails`, 'POST', 'form')
