type Amount = number | string | null | undefined

/** Anything that is not a number stays as it is, such as "--" for an unknown sum. */
const written = (amount: Amount, write: (number: number) => string) =>
  amount == null || amount === '' || Number.isNaN(Number(amount))
    ? String(amount ?? '')
    : write(Number(amount))

/** For prices and discounts: shows cents only if there are any. */
export const priceText = (amount: Amount) =>
  written(amount, (number) => (Number.isInteger(number) ? String(number) : number.toFixed(2)))

/** For sums that are paid, owned or owed: always shows cents. */
export const sumText = (amount: Amount) => written(amount, (number) => number.toFixed(2))

/** The same with the currency sign, for use in a sentence. Empty if there is no amount. */
export const yuan = (amount: Amount) => (sumText(amount) === '' ? '' : `￥${sumText(amount)}`)
