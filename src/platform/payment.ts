import { plugin } from './plugins'

export type PaymentChannel = 'wxpay' | 'alipay' | 'appleiap'

/** Channels that this phone can pay through; a browser has none. */
export const paymentChannels = async (): Promise<PaymentChannel[]> =>
  (await plugin('payment')?.channels()) ?? []

/**
 * Pays an order of the service through one of the channels. Rejects when the learner gives up,
 * the payment fails, or there is no such channel: only the phone can say that money has moved.
 */
export async function pay(channel: PaymentChannel, order: unknown) {
  const payment = plugin('payment')
  if (!payment) throw new Error('支付通道失败')
  await payment.pay(channel, order)
}
