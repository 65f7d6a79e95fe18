import { toast } from '@/platform/feedback'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'
import type { Id, Region } from '@/store/types'
import { addFreeOrder } from './courseApi'

/** The region that calls about a course name: only a self-study major has one. */
export function studyRegion(chosen?: Region) {
  const { isZk, adress } = useRootStore()
  return (isZk && (chosen ?? adress)) || undefined
}

/**
 * Claims a free course, lecture or handout set. True when it is the member's now; a refusal has been
 * said, and a guest gets the login page.
 */
export async function claimCourse(courseId: Id, region?: Region) {
  const store = useRootStore()
  if (!store.isLogin) {
    store.setLoginModal()
    return false
  }
  const asked = { userId: store.uid, courseId, regionId: studyRegion(region)?.value }
  // Once: a second try of a claim that had arrived would be refused.
  const answer = await addFreeOrder(asked, { once: true })
  if (!isGood(answer)) return false
  const isRefused = String(answer.data?.status) === '0'
  if (isRefused) toast('领取失败！')
  return !isRefused
}
