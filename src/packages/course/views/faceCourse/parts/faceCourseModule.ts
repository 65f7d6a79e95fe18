import { computed, reactive } from 'vue'
import { useClaim } from '@/domain/course/claimCourse'
import { loadData } from '@/domain/course/courseApi'
import { isFree, takesPayment } from '@/domain/course/courseRules'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { buyOne, singleSkuOf } from '@/domain/shop/checkout/singleSku'
import { toast } from '@/platform/feedback'
import { definePageModule, isOpen } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { lectureState } from './lectureState'
import { useAttending } from './useAttending'

export const faceCourseModule = definePageModule('faceCourseModule', (page) => {
  const { query } = page
  const store = useRootStore()
  const courseId = query.id
  const goodsId = Number(query.goodsId) || undefined
  const { isBusy, alone } = oneAtATime()

  const askCourse = () => loadData({ courseId, goodsId: goodsId ?? '', userId: store.uid }, silent)
  const courseInfo = loadable(askCourse)
  /** Moves on with each record that arrives, not with the clock. */
  const btnStatus = computed(() => lectureState(courseInfo.content ?? {}, Date.now()))

  const service = reactive({ shows: false, title: '' })
  const kefuOpen = (title: string) => Object.assign(service, { shows: true, title })

  /** Without a SKU the shop refuses the order, and says why. */
  const getShopDetails = async () => goodsId && singleSkuOf(goodsId).catch(() => undefined)
  const attrValueId = getShopDetails()

  const { claiming, claimCourse } = useClaim(courseId, {
    claimed() {
      kefuOpen('预约成功')
      return courseInfo.load()
    },
  })

  /** Who comes back from paying can be quicker than the answer that the lecture is theirs. */
  const isStillForSale = async () =>
    !courseInfo.isLoading || ((await courseInfo.load()) && btnStatus.value === 'bookable')

  async function book(course: CourseInfo) {
    if (isFree(course)) return claimCourse(course.courseId)
    if (!takesPayment(store.orgInfo.isPay)) return toast('该机构暂未开通线上支付服务')
    if (!goodsId) return kefuOpen('咨询客服')
    if (!(await isStillForSale())) return
    const sku = (await attrValueId) ?? (await getShopDetails())
    if (isOpen(page)) await buyOne(goodsId, sku)
  }

  const attending = useAttending(courseId, askCourse, () => courseInfo.load())

  return {
    courseId,
    courseInfo,
    btnStatus,
    isBusy: computed(() => isBusy.value || attending.isBusy),
    claiming,
    attending: attending.deed,
    service,
    toConfirmDetail: membersOnly(alone(book)),
    toSignin: () => attending.attend(1),
    toLeaveSignin: () => attending.attend(2),
  }
})
