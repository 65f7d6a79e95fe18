import { reactive, ref } from 'vue'
import { postOrderComputed } from '@/domain/shop/checkout/calls'
import type { OrderChoices, OrderPrice } from '@/domain/shop/checkout/types'
import { toast } from '@/platform/feedback'
import { tellFailure } from '@/request/outcome/tellFailure'

/**
 * How long a price counts as current, in milliseconds. A sale or a coupon may end while the buyer
 * hesitates.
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

  /** Whether the shop still asks the sum that the buyer has seen, for the present choices. */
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

  /** Shows the pre-order's own amounts, which do not count as a price for the present choices. */
  function begin(own: OrderPrice) {
    price.value = own
    answeredFor = ''
  }

  return reactive({ price, begin, expire, computedPrice, confirm })
}
