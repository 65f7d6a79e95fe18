const mostYuan = 50000

/** Only whole yuan are recharged: the digits before the first point, as any keyboard writes it. */
export const wholeYuan = (typed: string) =>
  typed
    .replace(/[.。．].*/s, '')
    .replace(/\D/g, '')
    .replace(/^0+(?=\d)/, '')

/** Why these whole yuan cannot be recharged. */
export function rechargeMistake(yuan: string) {
  if (!yuan) return '充值金额必须为数字'
  if (Number(yuan) === 0) return '充值金额不能为0'
  return Number(yuan) > mostYuan ? `充值金额最大值为${mostYuan}` : undefined
}

/** Nothing for a text that is no amount. Whether 0 is one is left to the shop. */
export const transferAmount = (typed: string) =>
  /^(\d+\.?\d*|\.\d+)$/.test(typed.trim()) ? Number(typed) : undefined
