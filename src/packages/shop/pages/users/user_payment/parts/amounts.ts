const mostYuan = 50000

/**
 * Only whole yuan can be recharged, so this takes the digits before the point of any keyboard. Any
 * other text stays as it is and is refused later: "12,5" and "1.000" do not mean the same sum to
 * everyone.
 */
export function wholeYuan(typed: string) {
  const yuan = /^(\d*)([.。．]\d{0,2})?$/.exec(typed.trim())?.[1]
  return yuan?.replace(/^0+(?=\d)/, '') ?? typed
}

/** The reason why this amount cannot be recharged. */
export function rechargeMistake(yuan: string) {
  if (!/^\d+$/.test(yuan)) return '充值金额必须为数字'
  if (Number(yuan) === 0) return '充值金额不能为0'
  return Number(yuan) > mostYuan ? `充值金额最大值为${mostYuan}` : undefined
}

/**
 * Returns nothing for a text that is not an amount, or that could mean two, such as "1.000". The
 * shop decides whether 0 is allowed.
 */
export const transferAmount = (typed: string) =>
  /^(\d+(\.\d{0,2})?|\.\d{1,2})$/.test(typed.trim()) ? Number(typed) : undefined
