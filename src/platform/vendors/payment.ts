import { plugin } from '../plugins'

export type PaymentChannel = 'wxpay' | 'alipay' | 'appleiap'

export interface PaymentResult {
  /** Apple's proof of a purchase, for the service to check. */
  transactionReceipt?: string
}

/** A purchase that Apple's store was paid for while the app was not there to hear of it. */
export interface UnfinishedPurchase extends PaymentResult {
  productid?: string
  /** The `username` of its order: whose purchase it is. */
  username?: string
}

/** A browser never can: trying again is no use there. */
export const canPay = () => Boolean(plugin('payment'))

function payment() {
  const found = plugin('payment')
  if (!found) throw new Error('支付通道失败')
  return found
}

/**
 * So long, in milliseconds, a vendor may take to tell the shop of a payment. Until then the shop's
 * "unpaid" is no answer, and what it stands for must not be paid again.
 */
export const noticeTime = 60_000

/** The channels that this phone can pay through. A browser has none. */
export const paymentChannels = async (): Promise<PaymentChannel[]> =>
  (await plugin('payment')?.channels()) ?? []

/**
 * Pays an order of the service through one of the channels. Rejects when the learner gives up,
 * the payment fails, or there is no such channel: only the phone can say that money has moved.
 */
export const pay = async (channel: PaymentChannel, order: unknown) => payment().pay(channel, order)

/** Whether `pay` was rejected because the learner cancelled. */
export const wasCancelled = (reason: unknown) => (reason as Error | null)?.name === 'AbortError'

/** Loads these products from Apple's store. Rejects when it does not sell them. */
export const requestOrder = async (productIds: string[]) => payment().requestOrder(productIds)

/** Purchases that were left open, if the phone's plug-in reports any. */
export const restorePurchases = async () => (await payment().restore()) ?? []
