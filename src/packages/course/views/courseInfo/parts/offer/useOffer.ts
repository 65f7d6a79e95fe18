import { computed, reactive, shallowRef, watch } from 'vue'
import { activitiesOf } from '@/domain/promotion/activitiesOf'
import { useProductCoupons } from '@/domain/shop/coupon/productCoupons'
import { renewPaidGoods, whyOpening } from '@/domain/shop/payment/paidGoods'
import { getProductDetail } from '@/domain/shop/product/calls'
import type { ProductSku } from '@/domain/shop/product/types'
import { useProductReviews } from '@/domain/shop/review/productReviews'
import { loadable } from '@/request/load/loadable'
import { ageOf } from '@/util/ageOf'
import { useClock } from '@/util/clock'
import { within } from '@/util/within'
import type { Course } from '../course/useCourse'
import { orderPrice, priceAfterCoupons, skuToOrder } from './offerRules'
import { useUsableCoupons } from './usableCoupons'

export type Offer = ReturnType<typeof useOffer>

/** In milliseconds. After this time a seckill may have begun, so a purchase asks again. */
const holdsFor = 60_000
/** How long a purchase waits for that answer, in milliseconds. */
const patience = 2000

/** What the shop knows about the course: its SKUs, activities, coupons and reviews. */
export function useOffer({ shown, loadData2 }: Course) {
  const product = loadable(() => getProductDetail(shown.goodsId!, 'normal'), { tells: false })
  const coupons = useProductCoupons(() => shown.goodsId)
  const usableCoupons = useUsableCoupons(() => coupons.all.content)
  const reviews = useProductReviews(() => shown.goodsId!)

  let answeredAt = 0
  async function loadProduct() {
    if (await product.load()) answeredAt = Date.now()
  }
  const load = () => Promise.all([loadProduct(), coupons.load(), reviews.load()])
  watch(
    () => shown.goodsId,
    (goodsId) => goodsId && load(),
  )

  const skus = computed(() => Object.values(product.content?.productValue ?? {}))
  const chosen = shallowRef<ProductSku>()
  const sellsShown = (sku: ProductSku) => sku.relevanceCourseId == shown.course.content?.courseId
  const sku = computed(() => skuToOrder(skus.value, shown.course.content, chosen.value))
  /** Chosen instead of a class: something without a course of its own, such as a textbook. */
  const extra = shallowRef<ProductSku>()
  /** The SKU that the learner has tapped, while its course is still loading. */
  const awaited = shallowRef<ProductSku>()
  const markedSku = computed(() => awaited.value ?? extra.value ?? sku.value)

  async function changeCourseSku(wanted: ProductSku) {
    extra.value = wanted.relevanceCourseId ? undefined : wanted
    if (extra.value) return void (awaited.value = undefined)
    const showsAlready = !awaited.value && sellsShown(wanted)
    if (wanted === awaited.value || (showsAlready && wanted === sku.value)) return
    awaited.value = wanted
    if (!showsAlready)
      await loadData2({ courseId: wanted.relevanceCourseId!, goodsId: wanted.productId })
    if (awaited.value !== wanted) return
    awaited.value = undefined
    if (sellsShown(wanted)) chosen.value = wanted
  }

  const price = computed(() => orderPrice(shown.course.content, sku.value))

  const activities = computed(() => activitiesOf(product.content))
  const seckill = computed(() => activities.value.findLast(({ type }) => String(type) === '1'))
  const now = useClock()
  /** Whether the course is bought in its seckill, and not at its own price or for nothing. */
  const isSeckillOn = computed(() => {
    const { time, storeSeckill } = seckill.value ?? {}
    const isLeft = Number(storeSeckill?.quota ?? 1) > 0
    return !shown.isFree && isLeft && Number(time) * 1000 > now.value
  })

  /** The learner has paid for the course, and the school may not have heard of it yet. */
  const opening = computed(() => {
    const selling = skus.value.filter((one) => one === sku.value || sellsShown(one))
    const sold = selling.map(({ suk }) => ({ productId: shown.goodsId, suk }))
    const courseId = shown.course.content?.courseId
    return [{ courseId }, ...sold].map(whyOpening).find(Boolean)
  })

  return reactive({
    skus,
    sku,
    markedSku,
    extra,
    changeCourseSku,
    activities,
    seckill,
    isSeckillOn,
    /**
     * The seckill replaces the usual price. If the course has several SKUs, it may sell another one
     * than the learner chose.
     */
    hasSeckillPrice: computed(() => isSeckillOn.value && skus.value.length <= 1),
    coupons,
    price,
    couponPrice: computed(() =>
      Number(price.value) ? priceAfterCoupons(price.value, usableCoupons.list) : undefined,
    ),
    reviews,
    /** We do not know yet how the course is sold. */
    isPending: computed(() => Boolean(shown.goodsId) && product.state === 'loading'),
    /** Why the course cannot be bought now. */
    failure: computed(() => (product.content ? undefined : product.failure) ?? opening.value),

    /** For a purchase, which the last answer may be too old for. */
    async freshen() {
      if (ageOf(answeredAt) > holdsFor) await within(patience, loadProduct()).catch(() => {})
    },

    /**
     * Coupons belong to one member, who may have spent them by now. Nobody can buy the course without
     * its product, whose seckill may have begun or sold out.
     */
    async refresh(isOtherMember = false) {
      void renewPaidGoods()
      if (shown.goodsId && (isOtherMember || product.failure)) await load()
      else await Promise.all([usableCoupons.load(), product.content && loadProduct()])
    },
  })
}
