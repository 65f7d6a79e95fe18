import { canSign } from '@/domain/agreement/signable'
import { courseTags, isLecture, isPackage } from '@/domain/course/courseRules'
import type { MyCourse } from '@/domain/course/types'
import { toast } from '@/platform/feedback'
import { navigateTo, pagePath, topPage } from '@/platform/pages'
import { useRootStore } from '@/store'

export const courseTabs = [
  { name: -1, title: '我的课程' },
  { name: 0, title: '我的直播' },
] as const

export type CourseTab = (typeof courseTabs)[number]['name']

/** The first tab lists courses of all kinds. */
export const courseTypeOf = (active: CourseTab) => (active === -1 ? null : 2)

export const isExpired = ({ isValid }: Pick<MyCourse, 'isValid'>) => isValid == 0

export const ownedTags = (course: Pick<MyCourse, 'majorName' | 'className' | 'hours'>) =>
  course.majorName ? [course.majorName, ...courseTags(course)] : courseTags(course)

let taps = 0

/**
 * Opens one of the learner's courses, or says why it cannot. With `canplay`, the play page treats
 * it as owned.
 */
export async function openMyCourse(course: MyCourse, { canplay }: { canplay?: 1 } = {}) {
  const [tap, page] = [++taps, topPage()]
  const { courseId } = course
  const goodsId = course.goodsId ?? ''
  if (isExpired(course)) return toast('该课程已过期')
  if (course.completeStatus == 2 && !isLecture(course))
    return toast('暂时无法学习课程，课程还在录制中哦')
  // An agreement that was signed on paper, or that has ended unsigned, must not bar the course.
  const mustSign = course.agreementStatus == 1 && (await canSign())
  if (tap !== taps || page !== topPage()) return undefined
  if (mustSign) {
    useRootStore().setAgreementCourseId(courseId)
    return navigateTo('/packages/me/views/agreement/agreement')
  }
  if (isPackage(course)) {
    const meal = { courseId, goodsId, process: course.learnProcess ?? 0 }
    return navigateTo(pagePath('/packages/me/views/myCourse/mealInfo/mealInfo', meal))
  }
  return navigateTo(
    pagePath('/packages/course/views/coursePlay/coursePlay', { canplay, id: courseId, goodsId }),
  )
}
