import { computed, reactive } from 'vue'
import { claimCourse } from '@/domain/course/claimCourse'
import { loadData } from '@/domain/course/courseApi'
import { isFree } from '@/domain/course/courseRules'
import type { CourseInfo } from '@/domain/course/records'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { buyOne, singleSkuOf } from '@/domain/shop/checkout/singleSku'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { memberDeed, quiet, silent } from '@/request/calls'
import { isGood } from '@/request/failure'
import { loadable } from '@/request/loadable'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { lectureState } from './lectureState'

const signIn = memberDeed('/api-pro/school/member/lecture/signIn', 'PUT')

export const faceCourseModule = definePageModule('faceCourseModule', ({ query }) => {
  const store = useRootStore()
  const courseId = query.id
  const goodsId = Number(query.goodsId) || undefined
  const { isBusy, alone } = oneAtATime()

  const courseInfo = loadable(() =>
    loadData({ courseId, goodsId: goodsId ?? '', userId: store.uid }, silent),
  )
  /** Moves on with each record that arrives, not with the clock. */
  const btnStatus = computed(() => lectureState(courseInfo.content ?? {}, Date.now()))

  const service = reactive({ shows: false, title: '' })
  const kefuOpen = (title: string) => Object.assign(service, { shows: true, title })

  /** Without a SKU the shop refuses the order, and says why. */
  const getShopDetails = async () => goodsId && singleSkuOf(goodsId).catch(() => undefined)
  const attrValueId = getShopDetails()

  async function claim(course: CourseInfo) {
    if (!(await claimCourse(course.courseId))) return
    kefuOpen('预约成功')
    await courseInfo.load()
  }

  async function book(course: CourseInfo) {
    if (isFree(course)) return claim(course)
    if (String(store.orgInfo.isPay) === '0') return toast('该机构暂未开通线上支付服务')
    if (!goodsId) return kefuOpen('咨询客服')
    await buyOne(goodsId, (await attrValueId) ?? (await getShopDetails()))
  }

  const attend = (type: 1 | 2, done: string) =>
    alone(async () => {
      const answer = await signIn({ userId: store.uid, courseId, type }, { ...quiet, once: true })
      if (!isGood(answer)) return
      toast(done)
      await courseInfo.load()
    })

  return {
    courseId,
    courseInfo,
    btnStatus,
    isBusy,
    service,
    toConfirmDetail: membersOnly(alone(book)),
    toSignin: attend(1, '签到成功'),
    toLeaveSignin: attend(2, '签退成功'),
  }
})
