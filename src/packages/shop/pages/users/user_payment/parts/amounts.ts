const mostYuan = 50000

/**
 * Only whole yuan are recharged: the digits before the point, as any keyboard writes it. Any other
 * text stays as it is, to be refused: "12,5" and "1.000" are not the same sum to everybody.
 */
export function wholeYuan(typed: string) {
  const yuan = /^(\d*)([.。．]\d{0,2})?$/.exec(typed.trim())?.[1]
  return yuan?.replace(/^0+(?=\d)/, '') ?? typed
}

/** Why these whole yuan cannot be recharged. */
export function rechargeMistake(yuan: string) {
  if (!/^\d+$/.test(yuan)) return '充值金额必须为数字'
  if (Number(yuan) === 0) return '充值金额不能为0'
  return Number(yuan) > mostYuan ? `充值金额最大值为${mostYuan}` : undefined
}

/** Nothing for a text that is no amount, or as "1.000" may be two. Whether 0 is one is left to the shop. */
export const transferAmount = (typed: string) =>
  /^(\d+(\.\d{0,2})?|\.\d{1,2})$/.test(typed.trim()) ? Number(typed) : undefined
