import { useRootStore } from '@/store'
import { $h } from '@/util/decimal'
import type { CartLine } from './calls'

/** The shop names the member price to everyone, but grants it only to those who hold a level. */
export const unitPrice = ({ price, vipPrice }: CartLine) =>
  useRootStore().userInfo.vip && Number(vipPrice) ? vipPrice! : price

export const stockOf = ({ stock }: CartLine) => Number(stock) || 0

/** What these lines cost. One that has to be chosen anew has no price yet. */
export const totalOf = (lines: CartLine[]) =>
  lines
    .filter(({ attrStatus }) => attrStatus)
    .reduce((sum, line) => $h.Add(sum, $h.Mul(line.cartNum, unitPrice(line))), 0)
