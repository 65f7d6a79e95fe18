/*
 * Drives the page of one lecture: its record, the button that fits it, and the booking, signing in
 * and signing out behind that button. lectureState derives the button from the record, the clock
 * and the last step that useAttending knows of. While a paid lecture still shows as bookable,
 * `failure` holds the reason and the page keeps asking the school until the record shows the
 * lecture as owned.
 */
import { computed, reactive, ref, watch } from 'vue'
import { useClaim } from '@/domain/course/claimCourse'
import { loadData } from '@/domain/course/courseApi'
import { isFree, ownsCourse } from '@/domain/course/courseRules'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { buyOne, singleSkuOf } from '@/domain/shop/checkout/singleSku'
import { isOpening, whyOpening } from '@/domain/shop/payment/paidGoods'
import { tellOpening } from '@/domain/shop/payment/tellOpening'
import { modal, toast } from '@/platform/feedback'
import { definePageModule, isOpen, topPage } from '@/platform/pages'
import { useAskingInSight } from '@/request/outcome/askOn'
import { repeated, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { useClock } from '@/util/clock'
import { oneAtATime } from '@/util/oneAtATime'
import { lectureState } from './lectureState'
import { useAttending } from './useAttending'

export const faceCourseModule = definePageModule('faceCourseModule', (page) => {
  const { query } = page
  const store = useRootStore()
  const courseId = query.id
  // A missing, zero or non-numeric id becomes undefined, and `book` then offers customer service
  // or a message instead of an order.
  const goodsId = Number(query.goodsId) || undefined
  const { isBusy, alone } = oneAtATime()

  const askCourse = (flags = silent) =>
    loadData({ courseId, goodsId: goodsId ?? '', userId: store.uid }, flags)
  const courseInfo = loadable(() => askCourse())
  /** After the login, the guest's record stays until the member's has come. */
  const isOfGuest = ref(false)
  // This follows the record and not the login, so the flag changes only when new content arrives.
  watch(
    () => courseInfo.content,
    () => (isOfGuest.value = !store.isLogin),
  )
  const now = useClock()
  // Read once and never updated. For a member who has signed in, lectureState compares this time
  // with the end of the class, which keeps signing out possible when the class overruns.
  const opened = now.value
  const attending = useAttending(courseId, askCourse, () => courseInfo.load({ tells: false }))
  const btnStatus = computed(() =>
    lectureState(courseInfo.content ?? {}, {
      now: now.value,
      opened,
      taken: attending.taken,
      isOfGuest: isOfGuest.value,
    }),
  )
  /** Why the record may offer a booking that the learner has already paid. */
  const failure = computed(() => {
    // In any other state the record needs no excuse, so even a failed load is not reported here.
    if (btnStatus.value !== 'bookable') return undefined
    return courseInfo.failure ?? whyOpening({ productId: goodsId })
  })
  useAskingInSight(
    () => isOpening(failure.value),
    async () => {
      const { data } = await askCourse(repeated)
      // A record that does not show ownership yet is dropped, and the page keeps what it has.
      if (data && ownsCourse(data)) courseInfo.fill(data)
    },
  )

  async function reload() {
    await courseInfo.load()
    // The learner may have moved to another page during the load, and the message would then
    // appear over that one.
    if (isOpening(failure.value) && page === topPage()) tellOpening(failure.value!)
  }

  const service = reactive({ shows: false, title: '' })
  const kefuOpen = (title: string) => Object.assign(service, { shows: true, title })

  /** If this finds no SKU, the shop refuses the order and says why. */
  const getShopDetails = async () => goodsId && singleSkuOf(goodsId).catch(() => undefined)
  // Asked as soon as the page is set up, so that a tap on the button rarely has to wait. `book`
  // asks again if this found nothing.
  const attrValueId = getShopDetails()

  const { claiming, claimCourse } = useClaim(courseId, {
    claimed() {
      kefuOpen('预约成功')
      return courseInfo.load()
    },
  })

  /** After paying, a learner may be back before the answer that says the lecture is theirs. */
  const isStillForSale = async () =>
    !courseInfo.isLoading || ((await courseInfo.load()) && btnStatus.value === 'bookable')

  // The order of these checks matters: a free lecture is claimed even if the school sells nothing
  // online, and the record is renewed only when an order is really possible.
  async function book(course: CourseInfo) {
    if (isFree(course)) return claimCourse(course.courseId)
    if (!store.sells) return toast('该机构暂未开通线上支付服务')
    if (!goodsId) return store.hasServiceCard ? kefuOpen('咨询客服') : toast('该课程暂时无法购买')
    if (!(await isStillForSale())) return
    const sku = (await attrValueId) ?? (await getShopDetails())
    // The waits above can outlast the page, and a page that has been closed must not start an
    // order.
    if (isOpen(page)) await buyOne(goodsId, sku)
  }

  /**
   * Asks first, because a sign-out is final, and a second tap on the sign-in button can land here.
   */
  async function toLeaveSignin() {
    const question = { title: '离场退签', content: '退签后不能再次签到，确定现在离场吗？' }
    if (await modal({ ...question, confirmText: '退签' })) await attending.attend(2)
  }

  return {
    courseId,
    courseInfo,
    btnStatus,
    failure,
    reload,
    isBusy: computed(() => isBusy.value || attending.isBusy),
    claiming,
    attending: attending.deed,
    service,
    toConfirmDetail: membersOnly(alone(book)),
    toSignin: membersOnly(() => attending.attend(1)),
    toLeaveSignin,
  }
})
