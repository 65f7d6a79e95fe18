import type { LotteryInfo, LotteryRecord, PrizeKind } from '@/domain/lottery/calls'
import { isPhone } from '@/util/phone'

export interface Receiver {
  name: string
  phone: string
  detail: string
}

/** A course needs no delivery, because the member gets it automatically. */
export const needsDelivery = ({ type, relevanceCourseId }: PrizeKind) =>
  type == 6 && !relevanceCourseId

const isToBeSent = (record: LotteryRecord) => needsDelivery(record) && !record.deliverInfo

/** A shop can hide the member's prizes, but not those that they may still have to claim. */
export const ownPrizes = ({ storeLottery, userRecord }: LotteryInfo) =>
  (userRecord ?? []).filter((record) => storeLottery.isPersonalRecord || isToBeSent(record))

/** The shop takes the receiver as one text, with a space before each field. */
export const receiveInfo = ({ name, phone, detail }: Receiver) =>
  ` 姓名:${name} 电话:${phone} 地址:${detail}`

export function receiverFault({ name, phone, detail }: Receiver) {
  if (!name) return '请输入姓名'
  if (!phone) return '请输入联系电话'
  if (!isPhone(phone)) return '请输入正确的手机号码'
  return detail ? undefined : '请填写具体地址'
}
