import type { Context } from 'hono'
import { coinsOf, moveCoins } from '../me/coins'
import type { Member } from '../members'
import { moveBalance } from './wallet'

/** On an Apple phone, the balance at the checkout is that of the study coins. */
export const paysWithCoins = (context: Context) =>
  /iPhone|iPad|iPod/.test(context.req.header('user-agent') ?? '')

export const fundsOf = (member: Member, withCoins: boolean) =>
  withCoins ? coinsOf(member.userId) : member.nowMoney

/** False, and nothing moves, when the member does not have that much. */
export function moveFunds(member: Member, withCoins: boolean, amount: number, title: string) {
  if (!withCoins) return moveBalance(member, amount, title)
  if (coinsOf(member.userId) + amount < 0) return false
  moveCoins(member.userId, title, amount)
  return true
}
