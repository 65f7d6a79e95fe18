import { plugin } from '../plugins'

export type PaymentChannel = 'wxpay' | 'alipay' | 'appleiap'

export interface PaymentResult {
  /** Apple's proof of a purchase, for the service to check. */
  transactionReceipt?: string
}

/** What the store was paid for while the app could not hear of it. */
export interface UnfinishedPurchase extends PaymentResult {
  productid?: string
  /** The `username` of its order: whose purchase it is. */
  username?: string
}

function payment() {
  const found = plugin('payment')
  if (!found) throw new Error('支付通道失败')
  return found
}

/** Channels that this phone can pay through; a browser has none. */
export const paymentChannels = async (): Promise<PaymentChannel[]> =>
  (await plugin('payment')?.channels()) ?? []

/**
 * Pays an order of the service through one of the channels. Rejects when the learner gives up,
 * the payment fails, or there is no such channel: only the phone can say that money has moved.
 */
export const pay = async (channel: PaymentChannel, order: unknown) => payment().pay(channel, order)

/** Whether `pay` was rejected because the learner gave up. */
export const wasCancelled = (reason: unknown) => (reason as Error | null)?.name === 'AbortError'

/** Asks Apple's store for these products. Rejects when it does not sell them. */
export const requestOrder = async (productIds: string[]) => payment().requestOrder(productIds)

/** The purchases that were left open, where the phone's plug-in tells them. */
export const restorePurchases = async () => (await payment().restore()) ?? []
