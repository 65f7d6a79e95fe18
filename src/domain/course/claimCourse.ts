import { toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/pages'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { silent } from '@/request/school/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import { goodAnswer } from '@/request/outcome/failure'
import { useDeed } from '@/request/outcome/useDeed'
import { useRootStore } from '@/store'
import type { Id, Region } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { addFreeOrder, loadData } from './courseApi'
import { ownsCourse } from './courseRules'

/**
 * The region for requests about a course: the one `chosen` on its page, or that of the learner's
 * self-study major.
 */
export function studyRegion(chosen?: Region) {
  const { isZk, adress } = useRootStore()
  return chosen ?? ((isZk && adress) || undefined)
}

interface Claim {
  courseId: Id
  regionId?: Id | null
}

interface Outcomes {
  claimed(courseId: Id): unknown
  /** Called after the learner was told that the school refuses. */
  declined?(): unknown
  /** For anything other than a course. Rejects if the school does not say. */
  isOwned?(claim: Claim): Promise<boolean>
}

async function isCourseOwned(claim: Claim) {
  const { data } = await goodAnswer(loadData({ ...claim, userId: useRootStore().uid }, silent))
  return ownsCourse(data)
}

/**
 * Claims free courses, lectures or handout sets. `place` is the course or list that offers them.
 */
export function useClaim(
  place: Id | undefined,
  { claimed, declined, isOwned = isCourseOwned }: Outcomes,
) {
  const store = useRootStore()
  const hasClosed = useHasClosed()
  const { isBusy: isClaiming, alone } = oneAtATime()

  const claiming = useDeed(doubtAbout<Claim>(`claim/${place}`), {
    ask: async (claim) => (await isOwned(claim)) && claim,
    learnt: (claim, isOwn) =>
      claim ? claimed(claim.courseId) : isOwn && toast('领取未成功，请重试'),
  })
  onPageShow(claiming.findOut)

  const sendClaim = alone(async (claim: Claim) => {
    const userId = store.uid
    const order = () => goodAnswer(addFreeOrder({ ...claim, userId }, { noToast: true }))
    const answer = await claiming.send(claim, order)
    if (!answer) return
    // The school also refuses what the member already has.
    const isTheirs =
      String(answer.data?.status) !== '0' || (await isOwned(claim).catch(() => false))
    if (hasClosed() || userId != store.uid) return
    if (isTheirs) return claimed(claim.courseId)
    toast('领取失败！')
    return declined?.()
  })

  /** Opens the login page for a guest. */
  const claimCourse = async (courseId: Id, region?: Region) =>
    store.isLogin
      ? sendClaim({ courseId, regionId: studyRegion(region)?.value })
      : store.setLoginModal()

  return { claiming, isClaiming, claimCourse }
}
