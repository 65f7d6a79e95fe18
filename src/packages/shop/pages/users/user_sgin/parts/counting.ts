/** The last digits of a number, one for each box of the counter. */
export const PrefixInteger = (count: number, width: number) => [
  ...String(count).padStart(width, '0').slice(-width),
]

/** Digit by digit in Chinese numerals: 10 reads "一零". */
export const Rp = (count: number) =>
  String(count).replace(/\d/g, (digit) => '零一二三四五六七八九'[Number(digit)]!)

/** After its last day, the cycle restarts. */
export const dayAfter = (reached: number, cycle: number) => (reached >= cycle ? 1 : reached + 1)
