import { watch } from 'vue'
import { awaitVendor } from '@/platform/vendors/awaitVendor'
import { noAnswer } from '@/request/outcome/failure'
import type { OrderPayResult } from '../checkout/types'
import { startPayment } from './startPayment'

/**
 * Lets the phone pay, and settles as the payment does. It rejects like a request without an answer
 * when the learner has gone back, so that it is no longer `isWanted`, or when the phone stays
 * silent for too long. If the phone reports success after that, it calls `late`.
 */
export async function payByPhone(
  isWanted: () => boolean,
  order: Omit<OrderPayResult, 'orderNo'>,
  late: () => unknown,
) {
  // The doubt about a payment is stored first, which is long enough for the learner to go back.
  if (!isWanted()) throw new DOMException('Gone back before the phone was asked', 'AbortError')
  return new Promise<void>((resolve, reject) => {
    let isOver = false
    const stopWaiting = awaitVendor(giveUp)
    const stop = watch(isWanted, (wanted) => wanted || giveUp(), { flush: 'sync' })

    function end() {
      isOver = true
      stopWaiting()
      stop()
    }
    function giveUp() {
      end()
      reject(noAnswer)
    }
    startPayment(order).then(
      () => {
        if (isOver) return void late()
        end()
        resolve()
      },
      (reason) => {
        end()
        reject(reason)
      },
    )
  })
}
