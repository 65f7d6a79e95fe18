import dayjs from 'dayjs'
import type { Member } from '../members'
import { yuan } from './records'

/** Money or points that came (above 0) or went. */
export interface Movement {
  userId: number
  of: 'balance' | 'points'
  amount: number
  title: string
  createTime: string
}

/** The latest first. The sums themselves stand in the member's record. */
export const movements: Movement[] = []

const note = ({ userId }: Member, of: Movement['of'], amount: number, title: string) =>
  movements.unshift({
    userId,
    of,
    amount,
    title,
    createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  })

/** False, and nothing moves, when the member does not have that much. */
export function moveBalance(member: Member, amount: number, title: string) {
  const cents = Math.round(Number(member.nowMoney) * 100) + Math.round(amount * 100)
  if (cents < 0) return false
  member.nowMoney = yuan(cents / 100)
  note(member, 'balance', amount, title)
  return true
}

/** Likewise. */
export function movePoints(member: Member, amount: number, title: string) {
  if (member.integral + amount < 0) return false
  member.integral += amount
  note(member, 'points', amount, title)
  return true
}
