import { Big } from 'big.js'

type Amount = number | string | null | undefined

const read = (amount: Amount) =>
  Big(amount === undefined || amount === null || amount === '' ? 0 : amount)

/** A missing amount counts as 0, and anything that is not a number gives NaN. */
const exact = (operation: (a: Big, b: Big) => Big) => (a: Amount, b: Amount) => {
  try {
    return operation(read(a), read(b)).toNumber()
  } catch {
    return NaN
  }
}

/** Decimal arithmetic for prices, without binary rounding errors. */
export const $h = {
  Add: exact((a, b) => a.plus(b)),
  Sub: exact((a, b) => a.minus(b)),
  Mul: exact((a, b) => a.times(b)),
  Div: exact((a, b) => a.div(b)),
}
