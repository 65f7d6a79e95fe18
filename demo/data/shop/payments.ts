import type { OrderPayResult, PayConfig } from '../../../src/domain/shop/checkout/types'

/** One school takes no WeChat payments, and another has neither points nor pickup. */
export const takesWechat = (orgId: unknown) => orgId != 702
export const hasPointsAndPickup = (orgId: unknown) => orgId != 703

export const payConfigOf = (orgId: unknown): PayConfig => ({
  payWeixinOpen: takesWechat(orgId) ? 1 : 0,
  yuePayStatus: 1,
  aliPayStatus: 1,
})

/** What to do when a payment arrives, by the ticket that the phone gives to the vendor. */
const awaited = new Map<string, () => void>()

/** What the phone needs to pay with a vendor. `paid` runs once, when the vendor reports it. */
export function awaitPayment(
  orderNo: string,
  payType: 'weixin' | 'alipay',
  paid: () => void,
): OrderPayResult {
  const ticket = `${payType}-${crypto.randomUUID()}`
  awaited.set(ticket, paid)
  if (payType === 'alipay') return { orderNo, payType, alipayRequest: ticket }
  const jsConfig = {
    appId: 'demo-wechat',
    partnerid: '1900000697',
    packages: ticket,
    nonceStr: crypto.randomUUID(),
    timeStamp: String(Math.floor(Date.now() / 1000)),
    paySign: 'demo-signature',
  }
  return { orderNo, payType, jsConfig }
}

/** Returns false for a ticket that is unknown or already used. */
export function paymentArrived(ticket: string) {
  awaited.get(ticket)?.()
  return awaited.delete(ticket)
}
