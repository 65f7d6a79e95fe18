/*
 * Holds the withdrawals of commission, past and new. The past ones are built on loading from the
 * sales, so that the wallet's movements add up to the member's current commission. A new one takes
 * the money at once and waits in review until a later reading finds it due.
 */
import type { WithdrawalForm } from '../../../../src/domain/promoter/types'
import { hoursAgo, now } from '../../../dates'
import { memberWithId, type Member } from '../../members'
import { inAMinute } from '../orders/progress'
import { turnDown } from '../turnDown'
import { moveCommission, noteMovement } from '../wallet'
import { salesOf, sumOf } from './sales'

interface Withdrawal {
  userId: number
  amount: number
  /** -1 refused, 0 in review, 1 paid out. */
  status: number
  createTime: string
  /** When the shop pays it out, in milliseconds. Without it, the review never ends. */
  dueAt?: number
}

export const minPrice = 10
export const banks = ['工商银行', '农业银行', '中国银行', '建设银行', '招商银行', '邮政储蓄银行']

/** 林小满 has one in every state. The latest took everything except what she has now. */
function earlierWithdrawals() {
  const xiaoman = memberWithId(1001)!
  const statuses = [0, -1, ...Array<number>(10).fill(1)]
  // Ten paid withdrawals of 60 and what she still has are subtracted. The refused one does not
  // count, because its 60 is noted as taken and as returned.
  const rest = sumOf(salesOf(xiaoman), 'commission') - 10 * 60 - Number(xiaoman.brokeragePrice)
  return statuses.map((status, place): Withdrawal => {
    const [amount, createTime] = [place ? 60 : rest, hoursAgo(20 + place * 281.7)]
    noteMovement(xiaoman, 'commission', -amount, '佣金提现', createTime)
    if (status === -1) noteMovement(xiaoman, 'commission', amount, '提现未通过退回', createTime)
    return { userId: xiaoman.userId, amount, status, createTime }
  })
}

const withdrawals = earlierWithdrawals()

/** The newest come first. */
export function withdrawalsOf({ userId }: Member) {
  const own = withdrawals.filter((one) => one.userId === userId)
  // No timer ends a review: the status changes here, when the list is read after the due time.
  for (const one of own) if (one.dueAt && one.dueAt <= Date.now()) one.status = 1
  return own
}

export function withdraw(member: Member, form: Partial<WithdrawalForm>) {
  // An entry is truthy only if the details for that way of payment are there. A bank account needs
  // a name, a listed bank and 12 to 19 digits.
  const accounts = {
    bank: form.name && banks.includes(form.bankName ?? '') && /^\d{12,19}$/.test(form.cardum ?? ''),
    weixin: form.wechat,
    alipay: form.alipayCode,
  }
  const amount = Number(form.money)
  if (!form.extractType || !accounts[form.extractType]) turnDown('收款账户信息不正确')
  // Written as a negation so that a missing or unreadable amount, which becomes NaN, is refused
  // too.
  if (!(amount >= minPrice)) turnDown(`最低提现金额为${minPrice}元`)
  // This takes the money, so it comes after the other checks. A refusal throws, and nothing is
  // added to the list.
  if (!moveCommission(member, -amount, '佣金提现')) turnDown('可提现佣金不足')
  withdrawals.unshift({
    userId: member.userId,
    amount,
    status: 0,
    createTime: now(),
    dueAt: inAMinute(),
  })
}
