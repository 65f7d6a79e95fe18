import { watch } from 'vue'
import { topPage, type OpenPage } from '@/platform/pages'
import { noAnswer } from '@/request/outcome/failure'
import type { OrderPayResult } from '../checkout/types'
import { startPayment } from './startPayment'

/** How many seconds a page waits in the foreground, and after a return from the vendor's own app. */
const patience = 60
const patienceAfterReturn = 10

/**
 * Has the phone pay, and ends as the payment does. Who leaves the vendor's screen by the phone's
 * own ways never lets it answer: once the page was left, or after a while, this rejects as for a call
 * of which nothing was heard. `late` is called where the phone says after that that it has paid.
 */
export function payByPhone(
  page: OpenPage,
  order: Omit<OrderPayResult, 'orderNo'>,
  late: () => unknown,
) {
  return new Promise<void>((resolve, reject) => {
    let left = patience
    let isOver = false
    const timer = setInterval(() => isVisible() && --left <= 0 && giveUp(), 1000)
    const stop = watch(topPage, (top) => top !== page && giveUp(), { flush: 'sync' })
    const comeBack = () => isVisible() && (left = Math.min(left, patienceAfterReturn))
    document.addEventListener('visibilitychange', comeBack)

    function end() {
      isOver = true
      clearInterval(timer)
      stop()
      document.removeEventListener('visibilitychange', comeBack)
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

const isVisible = () => document.visibilityState === 'visible'
