import { pay } from '@/platform/vendors/payment'
import type { OrderPayResult } from '../checkout/types'
import { wayNamed } from './payWays'

/**
 * Has the phone pay what the shop has prepared. Rejects unless the phone says that it has;
 * `wasCancelled` tells who gave up. What the balance has paid needs nothing more.
 */
export async function startPayment({ payType, ...prepared }: Omit<OrderPayResult, 'orderNo'>) {
  if (payType === 'yue') return
  const vendor = wayNamed(payType)?.vendor
  const order = vendor?.orderFrom(prepared)
  if (!vendor || !order) throw new Error(`The app cannot pay by ${payType}`)
  await pay(vendor.channel, order)
}
