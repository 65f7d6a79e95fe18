type Amount = number | string | null | undefined

/** What is no number, as the "--" of a sum that is not known, stays as it is. */
const written = (amount: Amount, write: (number: number) => string) =>
  amount == null || amount === '' || Number.isNaN(Number(amount))
    ? (amount ?? '')
    : write(Number(amount))

/** What something costs or takes off: cents only where there are some. */
export const priceText = (amount: Amount) =>
  written(amount, (number) => (Number.isInteger(number) ? String(number) : number.toFixed(2)))

/** What is paid, owned or owed: always with its cents. */
export const sumText = (amount: Amount) => written(amount, (number) => number.toFixed(2))

/** Such a sum with its sign, among words. Nothing for none. */
export const yuan = (amount: Amount) => (sumText(amount) === '' ? '' : `￥${sumText(amount)}`)
