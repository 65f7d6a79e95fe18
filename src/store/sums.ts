import type { UserInfo } from './types'

const names = ['nowMoney', 'studyCoin', 'brokeragePrice', 'integral', 'experience'] as const
/**
 * A member's sums. Many answers contain them, many actions change them, and any answer may be late.
 */
export type Sums = Pick<UserInfo, (typeof names)[number]>

let moment = 0
const knownSince: Partial<Record<keyof Sums, number>> = {}

/**
 * Call it before a request whose answer contains sums, and pass the result in together with that
 * answer.
 */
export const momentOfAsking = () => ++moment

/** The answer without those sums that have changed, or were updated, since it was requested. */
export function withoutOldSums<Told extends Sums>(told: Told, asked = momentOfAsking()): Told {
  const current = { ...told }
  for (const name of names) {
    if (!(name in told)) continue
    if (asked < (knownSince[name] ?? 0)) delete current[name]
    else knownSince[name] = asked
  }
  return current
}
