import type { Funds, TransferNote } from '@/domain/wallet/doubts'
import { $h } from '@/util/decimal'

/**
 * What the shop's sums say of a transfer that got no answer; nothing where it did not happen. They
 * are "unclear" when other money has moved meanwhile, in a way that fits both.
 */
export function transferOutcome({ price, before }: TransferNote, now: Funds) {
  const left = $h.Sub(before.brokeragePrice, now.brokeragePrice)
  const arrived = $h.Sub(now.nowMoney, before.nowMoney)
  if (left === 0 && (arrived !== price || price === 0)) return undefined
  return left !== 0 && arrived === price ? 'moved' : 'unclear'
}
