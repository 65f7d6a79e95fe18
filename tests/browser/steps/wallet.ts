import type { Phone } from '../phone'

const users = '/packages/shop/pages/users'

export const balancePage = `${users}/user_money/index`
export const rechargePage = `${users}/user_payment/index`

/** Recharges from a page that offers it, up to the tap that closes the vendor's screen. */
export async function recharge({ tap }: Phone, end: string, gift = 20) {
  await tap('充值')
  await tap(`赠送：${gift} 元`)
  await tap('立即充值')
  await tap(end)
}
