/*
 * Runs the checkout of one pre-order, from loading it to paying for it. The buyer's choices live
 * in one reactive object that the destination, coupon and pricing parts share, and a change to
 * them asks for a new price. SubOrder checks the choices and earlier payments, then `submit`
 * confirms the price and places the order. What must outlast the page, such as the result and the
 * product type, is kept under the pre-order number, so load() must run first and may leave at once
 * for a result.
 */
import { computed, reactive, ref } from 'vue'
import type { OrderChoices, OrderForm, PayType } from '@/domain/shop/checkout/types'
import { orderPath } from '@/domain/shop/order/orderPaths'
import { openWays, payWays } from '@/domain/shop/payment/payWays'
import { payingSum, whyShortOf } from '@/domain/shop/payment/balance'
import { isIos } from '@/platform/system'
import { toast } from '@/platform/feedback'
import {
  closePage,
  definePageModule,
  getCurrentPages,
  onPageShow,
  redirectTo,
  topPage,
  type OpenPage,
} from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { isAnswered } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { momentOfAsking } from '@/store/sums'
import { oneAtATime } from '@/util/oneAtATime'
import { nameText } from '@/util/personName'
import { faultOf, firstChoices, type Choices, type Fault } from './choices'
import { useCouponChoice } from './couponChoice'
import { useDestination } from './destination'
import { mayBuyAgain } from './mayBuyAgain'
import { keepOrdering, orderingOf } from './ordering'
import { usePreOrder } from './preOrder'
import { usePricing } from './pricing'
import { useSubmission } from './submission'

/** The `scene` that a payment sends for a "video" product. */
const videoScene = 1177

interface Checkout {
  preOrder: { preOrderNo: string }
  choices: Choices
}

/**
 * The address pages open a new checkout. It takes over the choices of the old one and closes it.
 */
function takeOver(page: OpenPage) {
  for (const other of getCurrentPages()) {
    const old = other.modules.get('checkoutModule')?.state as Checkout | undefined
    // Only a checkout of the same pre-order counts, so choices never move from one order to
    // another.
    if (other === page || !old || old.preOrder.preOrderNo !== page.query.preOrderNo) continue
    void closePage(other)
    return old
  }
  return undefined
}

export const checkoutModule = definePageModule('checkoutModule', (page) => {
  const shop = useShopStore()
  const preOrder = usePreOrder(page)
  const old = takeOver(page)
  // The copy separates these choices from the closed page. The old address is dropped because it
  // would take precedence over the addressId in this page's query.
  const choices = reactive<Choices>({ ...(old?.choices ?? firstChoices()), addressInfo: undefined })
  const ordering = () => orderingOf(preOrder.preOrderNo)

  // This is a copy of the store's value, so a later change in the store does not alter this
  // checkout. load() replaces it with the kept type, if there is one.
  const productType = ref(shop.productType)
  const isNormal = computed(() => productType.value === 'normal')
  const orderInfoVo = computed(() => preOrder.loaded.content?.orderInfoVo)
  const store_self_mention = computed(
    () => isNormal.value && preOrder.loaded.content?.storeSelfMention === 'true',
  )
  // An id that is missing, 0 or '0' counts as none, since Number makes it NaN or 0. A seckillId of
  // 5 rules discounts out.
  const allowsDiscounts = computed(() => {
    const { bargainId, combinationId, seckillId } = orderInfoVo.value ?? {}
    return isNormal.value && ![bargainId, combinationId, seckillId].some(Number)
  })
  const ways = computed<PayType[]>(() => (isIos() ? ['yue'] : openWays(preOrder.loaded.content)))

  // The request numbers shipping differently from the page: delivery is 0 here and 1 there, pickup
  // is 1 here and 2 there. Do not call this before `destination` below is set, or it throws.
  const priced = (): OrderChoices => ({
    preOrderNo: preOrder.preOrderNo,
    addressId: destination.addressId,
    couponId: choices.coupon?.id ?? 0,
    useIntegral: choices.useIntegral,
    shippingType: choices.shippingType === 1 ? 2 : 1,
  })
  const pricing = usePricing(priced)
  const destination = useDestination(
    () => Number(page.query.addressId) || orderInfoVo.value?.addressId || 0,
    choices,
    pricing.computedPrice,
  )
  const coupons = useCouponChoice(() => preOrder.preOrderNo, choices, pricing.computedPrice)
  const submission = useSubmission(page, () => orderInfoVo.value)
  onPageShow(pricing.expire)

  async function load() {
    // An ordering that already has a result goes straight to it, before the pre-order is loaded
    // again.
    const { result, productType: keptType } = ordering()
    if (result) return redirectTo(result)
    productType.value = keptType ?? productType.value
    // Taken before the request, so that the balance is recorded with the time it was asked for,
    // not the time it arrived.
    const asked = momentOfAsking()
    if (!(await preOrder.load()) || !orderInfoVo.value) return false
    keepOrdering(preOrder.preOrderNo, { productType: productType.value })
    // A sole way replaces the default, which may not be on offer. With several ways the choice
    // stays, and faultOf reports it if it is not among them.
    if (ways.value.length === 1) choices.payType = ways.value[0]!
    pricing.begin(orderInfoVo.value)
    // Show the same balance here as the check uses.
    useRootStore().takeSums({ [payingSum()]: orderInfoVo.value.userBalance }, asked)
    // The choices taken over, such as a coupon, may not match the price that came with the
    // pre-order.
    if (old) void pricing.computedPrice()
    if (submission.isInDoubt) void findOut()
    return true
  }

  function ChangeIntegral() {
    choices.useIntegral = !choices.useIntegral
    void pricing.computedPrice()
  }

  const orderForm = (): OrderForm => ({
    ...priced(),
    realName: nameText(choices.contacts),
    phone: choices.contactsTel,
    storeId: choices.system_store?.id ?? 0,
    mark: choices.mark,
    payType: choices.payType,
    payChannel: payWays[choices.payType].channel(),
  })

  /** Many goods push a card out of sight. */
  function tellFault([card, text]: Fault) {
    page.scroller?.querySelector(`[data-card=${card}]`)?.scrollIntoView({ block: 'center' })
    toast(text)
  }

  async function submit() {
    // Remembers what the buyer saw when they tapped. Both texts come from orderForm(), so they
    // differ only if a value does: if the addressId goes from 3 to 7 during the waits below,
    // nothing is ordered.
    const seen = JSON.stringify(orderForm())
    if (!(await pricing.confirm())) return
    const payFee = Number(pricing.price?.payFee)
    const reason = choices.payType === 'yue' && (await whyShortOf(payFee))
    // The waits above take time, and a buyer who has moved to another page must not have an order
    // placed behind it.
    if (page !== topPage()) return
    if (reason) return toast(reason)
    // The addresses may have loaded in the meantime, without the one that was shown.
    const form = orderForm()
    if (JSON.stringify(form) !== seen)
      return tellFault(['destination', '收货信息已更新，请确认后再结算'])
    await submission.orderAndPay(form, payFee, isNormal.value ? 0 : videoScene)
  }

  const { isBusy, alone } = oneAtATime()
  // Shares its guard with SubOrder, so isBusy also covers a search for the outcome.
  const findOut = alone(() => submission.findOut())

  /**
   * Call this once the outcome of the payment is known. The buyer may have opened the result
   * already.
   */
  const showResult = () => {
    const { result } = ordering()
    if (result && page === topPage()) void redirectTo(result)
  }

  // Alipay's result opens above this page. There is nothing left to do here after it.
  onPageShow(() => {
    // While an order is being paid, SubOrder is still at work and the page must stay, even though
    // orderNo may be set.
    if (submission.orderNo && !isBusy.value) void redirectTo(orderPath(submission.orderNo))
  })

  const SubOrder = alone(async () => {
    const { result } = ordering()
    if (result) return redirectTo(result)
    const fault = faultOf(choices, ways.value, isAnswered(destination.stores))
    if (fault) return tellFault(fault)
    // On false, mayBuyAgain has already told the buyer why, opened the earlier result or seen them
    // leave, so nothing more is shown here.
    if (await mayBuyAgain(orderInfoVo.value?.orderDetailList))
      await underMask('订单支付中', submit).catch(tellFailure)
  })

  return {
    preOrder,
    choices,
    submission,
    pricing,
    destination,
    coupons,
    ways,
    store_self_mention,
    allowsDiscounts,
    /** The choices belong to an order that exists or is being made. */
    isSettled: computed(() => isBusy.value || submission.isPlaced || submission.isInDoubt),
    isBusy,
    load,
    ChangeIntegral,
    findOut,
    showResult,
    SubOrder,
  }
})
