import type { UserInfo } from './types'

const names = ['nowMoney', 'brokeragePrice', 'integral', 'experience'] as const
/** What a member has. Many calls tell it, deeds change it, and any answer may come late. */
export type Sums = Pick<UserInfo, (typeof names)[number]>

let moment = 0
const knownSince: Partial<Record<keyof Sums, number>> = {}

/** Taken before a question leaves whose answer tells sums, and handed in with that answer. */
export const momentOfAsking = () => ++moment

/** An answer without the sums that have changed, or were told anew, since it was asked for. */
export function withoutOldSums<Told extends Sums>(told: Told, asked = momentOfAsking()): Told {
  const current = { ...told }
  for (const name of names) {
    if (!(name in told)) continue
    if (asked < (knownSince[name] ?? 0)) delete current[name]
    else knownSince[name] = asked
  }
  return current
}
