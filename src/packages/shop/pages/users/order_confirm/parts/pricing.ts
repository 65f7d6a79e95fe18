import { reactive, ref } from 'vue'
import { postOrderComputed } from '@/domain/shop/checkout/calls'
import type { OrderChoices, OrderPrice } from '@/domain/shop/checkout/types'
import { toast } from '@/platform/feedback'
import { tellFailure } from '@/request/outcome/tellFailure'

/**
 * After this time, in milliseconds, we ask for the price again before we order. A sale or a coupon
 * may have ended meanwhile.
 */
const holdsFor = 60_000

/**
 * The amounts on the screen. The app never calculates them: it asks the shop after every change.
 */
export function usePricing(choices: () => OrderChoices) {
  const price = ref<OrderPrice>()
  let answeredFor = ''
  let answeredAt = 0
  let latest = 0

  const isCurrent = () =>
    answeredFor === JSON.stringify(choices()) && Date.now() < answeredAt + holdsFor

  /**
   * Marks the price as outdated. The buyer may have edited the address, which keeps its id but may
   * change the price.
   */
  function expire() {
    answeredFor = ''
    latest++
  }

  async function ask() {
    expire()
    const number = latest
    const asked = choices()
    try {
      const { data } = await postOrderComputed(asked)
      if (number !== latest) return
      price.value = data
      answeredFor = JSON.stringify(asked)
      answeredAt = Date.now()
    } catch (reason) {
      if (number === latest) tellFailure(reason)
    }
  }

  let lastAsked: Promise<void> | undefined
  const computedPrice = () => (lastAsked = ask())

  /** Waits for the newest request, even if it starts while an older one is pending. */
  async function lastAnswer() {
    const asked = lastAsked
    await asked
    if (asked !== lastAsked) await lastAnswer()
  }

  /** Whether the buyer has seen the shop's present price for their choices. */
  async function confirm() {
    if (isCurrent()) return true
    const seen = Number(price.value?.payFee)
    void computedPrice()
    await lastAnswer()
    if (!isCurrent()) return false
    if (Number(price.value?.payFee) === seen) return true
    toast('金额已更新，请确认后再结算')
    return false
  }

  /** Shows the amounts of the pre-order until the shop has calculated the price for the choices. */
  function begin(own: OrderPrice) {
    price.value = own
    answeredFor = ''
  }

  return reactive({ price, begin, expire, computedPrice, confirm })
}
