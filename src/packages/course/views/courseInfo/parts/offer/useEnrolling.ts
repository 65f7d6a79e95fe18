import { computed, reactive } from 'vue'
import { useClaim } from '@/domain/course/claimCourse'
import { ownsCourse } from '@/domain/course/courseRules'
import { studyPath } from '@/domain/course/openCourse'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { signInFromHome } from '@/domain/session/signInFromHome'
import { isOpening } from '@/domain/shop/payment/paidGoods'
import { tellOpening } from '@/domain/shop/payment/tellOpening'
import { toast } from '@/platform/feedback'
import { navigateTo, pagePath, redirectTo, topPage, usePage } from '@/platform/pages'
import { useAskingInSight } from '@/request/outcome/askOn'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import type { Course } from '../course/useCourse'
import { signUpText } from './offerRules'
import type { Offer } from './useOffer'

/**
 * Takes the learner from the button at the foot to studying, to a claim or to the shop's checkout.
 */
export function useEnrolling({ shown, own, refresh }: Course, offer: Offer) {
  const store = useRootStore()
  const page = usePage()
  const popups = reactive({ sku: false, activities: false, service: false, claimed: false })
  const ownsSelected = computed(() => ownsCourse(shown.initData))
  /**
   * Whether the course has to be paid in the app. If not, as at a school without online payment, its
   * button never waits for the shop.
   */
  const isToPay = computed(() => store.sells && !ownsSelected.value && !shown.isFree)
  const { isBusy, alone } = oneAtATime()
  const reloading = oneAtATime()
  const freshening = oneAtATime()
  /**
   * Why the button's text may be wrong: the learner may have paid since, or the course may be on
   * sale.
   */
  const failure = computed(() => {
    if (ownsSelected.value) return undefined
    return shown.refreshFailure ?? (isToPay.value ? offer.failure : undefined)
  })
  useAskingInSight(
    () => isOpening(failure.value),
    async () => (await shown.isOwnedByNow()) && refresh(),
  )

  const buttonText = computed(() =>
    failure.value || reloading.isBusy.value
      ? '重新加载'
      : signUpText({
          isInReview: store.isInReview,
          isOwned: ownsSelected.value,
          isFree: shown.isFree,
          isSold: Boolean(offer.sku) || offer.isPending,
          sells: store.sells,
          hasService: store.hasServiceCard,
        }),
  )

  const isWaiting = computed(() => {
    const awaitsShop = offer.isPending || (shown.isRenewing && isBusy.value)
    return reloading.isBusy.value || freshening.isBusy.value || (isToPay.value && awaitsShop)
  })

  const toStudy = alone(() => redirectTo(studyPath(shown.initData!)))

  const { claiming, claimCourse } = useClaim(page.query.id, {
    claimed(courseId) {
      popups.sku = false
      popups.claimed = true
      if (courseId == shown.course.content?.courseId) void own()
    },
  })

  async function order(sku = offer.sku) {
    if (!store.sells) return toast('该机构暂未开通线上支付服务')
    popups.sku = false
    return navigateTo(
      pagePath('/packages/shop/pages/users/order_confirm/index', {
        isFromCourse: 1,
        attrValueId: sku?.id,
        productId: shown.goodsId,
        areaLabel: shown.area?.label,
        areaValue: shown.area?.value,
      }),
    )
  }

  /** After paying, a learner may be back before the answer that says the course is theirs. */
  async function isStillForSale() {
    if (!shown.isRenewing) return true
    await refresh()
    return !ownsSelected.value && !failure.value && page === topPage()
  }

  const toConfirmDetail = alone(async () => {
    if (!store.isLogin) return signInFromHome()
    if (isOpening(failure.value)) return tellOpening(failure.value!)
    // Until the chosen SKU or region has loaded, this would order the previous one.
    if (shown.isChanging) return
    if (shown.isFree) return claimCourse(shown.course.content!.courseId, shown.area)
    return (await isStillForSale()) && order()
  })

  const orderExtra = alone(() => order(offer.extra))

  /** Resolves with whether the learner is still there. */
  const freshen = async () => {
    if (isToPay.value) await freshening.alone(offer.freshen)()
    return page === topPage()
  }

  const openSKU = membersOnly(async () => {
    if (!(await freshen())) return
    offer.extra = undefined
    if (offer.skus.length > 1) popups.sku = true
    else if (ownsSelected.value) void toStudy()
    else if (offer.activities.length && !shown.isFree) popups.activities = true
    else void toConfirmDetail()
  })

  /** The whole page shows the seckill's price, so nobody should order at another one unawares. */
  async function confirmSku() {
    if (offer.extra) return orderExtra()
    if (ownsSelected.value) return toStudy()
    if (!(await freshen()) || !popups.sku) return
    if (!offer.isSeckillOn) return toConfirmDetail()
    popups.sku = false
    popups.activities = true
  }

  const reload = reloading.alone(async () => {
    await Promise.all([refresh(), offer.refresh()])
    if (isOpening(failure.value)) tellOpening(failure.value!)
    else if (failure.value) tellFailure(failure.value)
  })

  function signUp() {
    if (failure.value) return reload()
    return buttonText.value === '联系客服' ? (popups.service = true) : openSKU()
  }

  return reactive({
    claiming,
    failure,
    isWaiting,
    popups,
    ownsSelected,
    buttonText,
    toStudy,
    toConfirmDetail,
    confirmSku,
    signUp,
  })
}
