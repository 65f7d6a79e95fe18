import { now } from '../../dates'
import type { Member } from '../members'
import { yuan } from './records'

/** Money or points that a member received (above 0) or spent. */
export interface Movement {
  userId: number
  of: 'balance' | 'commission' | 'points' | 'experience'
  amount: number
  title: string
  createTime: string
}

/** The totals are in the member's record. */
const movements: Movement[] = []

/** The newest come first. */
export const movementsOf = ({ userId }: Member, of: Movement['of']) =>
  movements
    .filter((one) => one.userId === userId && one.of === of)
    .toSorted((one, other) => other.createTime.localeCompare(one.createTime))

export const sumOf = (list: Movement[]) =>
  list.reduce((cents, { amount }) => cents + Math.round(amount * 100), 0) / 100

/** Adds a line without changing the member's total, for past movements that it already includes. */
export const noteMovement = (
  { userId }: Pick<Member, 'userId'>,
  of: Movement['of'],
  amount: number,
  title: string,
  createTime = now(),
) => void movements.unshift({ userId, of, amount, title, createTime })

const moneyMover =
  (of: Movement['of'], field: 'nowMoney' | 'brokeragePrice') =>
  (member: Member, amount: number, title: string) => {
    const cents = Math.round(Number(member[field]) * 100) + Math.round(amount * 100)
    if (cents < 0) return false
    member[field] = yuan(cents / 100)
    noteMovement(member, of, amount, title)
    return true
  }

/** Returns false and changes nothing if the member does not have enough. */
export const moveBalance = moneyMover('balance', 'nowMoney')

export const moveCommission = moneyMover('commission', 'brokeragePrice')

/** Returns false and changes nothing if the member does not have enough. */
export function movePoints(member: Member, amount: number, title: string) {
  if (member.integral + amount < 0) return false
  member.integral += amount
  noteMovement(member, 'points', amount, title)
  return true
}
