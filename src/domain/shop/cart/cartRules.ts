import { useRootStore } from '@/store'
import { $h } from '@/util/decimal'
import type { CartLine } from './calls'

/** The shop sends the member price to everybody, but grants it only to members with a level. */
export const unitPrice = ({ price, vipPrice }: CartLine) =>
  useRootStore().userInfo.vip && Number(vipPrice) ? vipPrice! : price

export const stockOf = ({ stock }: CartLine) => Number(stock) || 0

/** Where "-" leads. If less is left than the line wants, the shop accepts only what is left. */
export const oneLess = (line: CartLine, quantity: number) =>
  Math.min(quantity - 1, stockOf(line) || quantity)

/** The sum of these lines. A line whose SKU has to be chosen again has no price yet. */
export const totalOf = (lines: CartLine[]) =>
  lines
    .filter(({ attrStatus }) => attrStatus)
    .reduce((sum, line) => $h.Add(sum, $h.Mul(line.cartNum, unitPrice(line))), 0)
