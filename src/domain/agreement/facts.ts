/*
 * Turns an order and a signature into pairs of label and value for a `FactList`.
 */
import type { Fact } from '@/components/layout/FactList.vue'
import { withoutSeconds } from '@/util/dates'
import type { OrderInfo, Treaty } from './types'

/**
 * An order without an end shows 永久生效, valid for good, instead of a blank.
 */
export const orderFacts = (order: OrderInfo, boughtAt?: string): Fact[] => [
  ['报名课程：', order.productName],
  ['购买时间：', withoutSeconds(boughtAt)],
  ['有效期至：', withoutSeconds(order.validEndTime) || '永久生效'],
]

export const signerFacts = (account: string | null | undefined, signer: Treaty): Fact[] => [
  ['用户账号：', account],
  ['真实姓名：', signer.name],
  ['身份证号：', signer.cardNumber],
  ['联系方式：', signer.phonenumber],
]
