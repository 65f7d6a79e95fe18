import { watch } from 'vue'
import { awaitVendor } from '@/platform/vendors/awaitVendor'
import { noAnswer } from '@/request/outcome/failure'
import type { OrderPayResult } from '../checkout/types'
import { startPayment } from './startPayment'

/**
 * Has the phone pay, and ends as the payment does. Once it `isWanted` no more, since the learner has
 * gone back, or after a while without an answer, this rejects as for a call of which nothing was
 * heard. `late` is called where the phone says after that that it has paid.
 */
export async function payByPhone(
  isWanted: () => boolean,
  order: Omit<OrderPayResult, 'orderNo'>,
  late: () => unknown,
) {
  // The disk keeps the doubt about a payment first: long enough to go back.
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
