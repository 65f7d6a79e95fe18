/*
 * Sets what a recharge offers and where it is available.
 */
import { schoolWithoutPayment } from '../schools'

/**
 * The loose comparison matches an id whether it comes as text or as a number.
 */
export const offersRecharge = (orgId: unknown) => orgId != schoolWithoutPayment

export const quotas = [
  { id: 1, price: 50, giveMoney: 0 },
  { id: 2, price: 100, giveMoney: 20 },
  { id: 3, price: 300, giveMoney: 70 },
  { id: 4, price: 500, giveMoney: 120 },
  { id: 5, price: 1000, giveMoney: 300 },
]

export const rechargeAttention = ['余额可用于购买课程与商品，不可提现', '赠送金额随充值一同到账']

/** Bills with this title count as recharges. */
export const recharged = '余额充值'
