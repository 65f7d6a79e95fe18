import { withTrace } from '@/util/noteError'
import { plugin } from '../plugins'

export type PaymentChannel = 'wxpay' | 'alipay' | 'appleiap'

export interface PaymentResult {
  /** Apple's proof of a purchase, for the service to check. */
  transactionReceipt?: string
}

/** The learner has paid Apple for this, but the app was closed before it got the receipt. */
export interface UnfinishedPurchase extends PaymentResult {
  productid?: string
  /** The `username` that its order had. It says who has bought this. */
  username?: string
}

/** False in every browser. The learner then has to pay in the app. */
export const canPay = () => Boolean(plugin('payment'))

function payment() {
  const found = plugin('payment')
  if (!found) throw new Error('支付通道失败')
  return found
}

/** The channels that this phone can pay through. A browser has none. */
export const paymentChannels = (): Promise<PaymentChannel[]> =>
  withTrace(async () => (await plugin('payment')?.channels()) ?? [])

/**
 * Pays an order of the service through one of the channels. Rejects if the learner gives up, the
 * payment fails, or the phone has no such channel. Orders of the shop need `payOrder`.
 */
export const pay = (channel: PaymentChannel, order: unknown) =>
  withTrace(() => payment().pay(channel, order))

/** Whether `pay` was rejected because the learner cancelled. */
export const wasCancelled = (reason: unknown) => (reason as Error | null)?.name === 'AbortError'

/** Loads these products from Apple's store. Rejects when it does not sell them. */
export const requestOrder = (productIds: string[]) =>
  withTrace(() => payment().requestOrder(productIds))

/** Purchases that were left open, if the phone's plug-in reports any. */
export const restorePurchases = () => withTrace(async () => (await payment().restore()) ?? [])
