import { pay } from '@/platform/vendors/payment'
import type { OrderPayResult } from '../checkout/types'
import { wayNamed } from './payWays'

/**
 * Lets the phone pay what the shop has prepared. Rejects unless the phone reports success;
 * `wasCancelled` tells whether the learner gave up.
 */
export async function startPayment({ payType, ...prepared }: Omit<OrderPayResult, 'orderNo'>) {
  const vendor = wayNamed(payType)?.vendor
  const order = vendor?.orderFrom(prepared)
  if (!vendor || !order) throw new Error(`The app cannot pay by ${payType}`)
  await pay(vendor.channel, order)
}
