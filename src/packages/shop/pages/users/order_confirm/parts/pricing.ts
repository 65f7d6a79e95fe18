import { reactive, ref } from 'vue'
import { postOrderComputed } from '@/domain/shop/checkout/calls'
import type { OrderChoices, OrderPrice } from '@/domain/shop/checkout/types'
import { toast } from '@/platform/feedback'
import { tellFailure } from '@/request/outcome/tellFailure'

/** A sale or a coupon may end while the buyer thinks it over, for longer than this in milliseconds. */
const holdsFor = 60_000

/** The amounts on the screen. They are never worked out here: the shop prices every change. */
export function usePricing(choices: () => OrderChoices) {
  const price = ref<OrderPrice>()
  let answeredFor = ''
  let answeredAt = 0
  let latest = 0

  const isCurrent = () =>
    answeredFor === JSON.stringify(choices()) && Date.now() < answeredAt + holdsFor

  /** The shop prices an address as it stands, and an edited one keeps its id. */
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

  /** A later question may overtake the one that is waited for. */
  async function lastAnswer() {
    const asked = lastAsked
    await asked
    if (asked !== lastAsked) await lastAnswer()
  }

  /** Whether the sum that the buyer has seen is the shop's for the choices as they stand. */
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

  /** Shows the pre-order's own amounts, which hold for no choices in particular. */
  function begin(own: OrderPrice) {
    price.value = own
    answeredFor = ''
  }

  return reactive({ price, begin, expire, computedPrice, confirm })
}
