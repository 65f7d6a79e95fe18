import type { Funds, TransferNote } from '@/domain/wallet/doubts'
import { $h } from '@/util/decimal'

/**
 * Compares the shop's sums to find out what happened to a transfer without an answer. Returns
 * nothing if it did not happen, and "unclear" if other money has moved too and the sums fit both.
 */
export function transferOutcome({ price, before }: TransferNote, now: Funds) {
  const left = $h.Sub(before.brokeragePrice, now.brokeragePrice)
  const arrived = $h.Sub(now.nowMoney, before.nowMoney)
  if (left === 0 && (arrived !== price || price === 0)) return undefined
  return left !== 0 && arrived === price ? 'moved' : 'unclear'
}
