import { toast } from '@/platform/feedback'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { silent } from '@/request/calls'
import { goodAnswer } from '@/request/failure'
import { useRootStore } from '@/store'
import type { Id, Region } from '@/store/types'
import { addFreeOrder, loadData } from './courseApi'
import { useDeed } from './useDeed'

/** The region that calls about a course name: only a self-study major has one. */
export function studyRegion(chosen?: Region) {
  const { isZk, adress } = useRootStore()
  return (isZk && (chosen ?? adress)) || undefined
}

export interface Claim {
  courseId: Id
  regionId?: Id | null
}

interface Outcomes {
  claimed(courseId: Id): unknown
  /** The school will not give it, which has been said. */
  declined?(): unknown
  /** For what is not a course. Rejects when the school does not say. */
  isOwned?(claim: Claim): Promise<boolean>
}

async function ownsCourse(claim: Claim) {
  const { data } = await goodAnswer(loadData({ ...claim, userId: useRootStore().uid }, silent))
  return data?.useStatus == 2
}

/** Claims free courses, lectures or handout sets. `place` names the course or the list that offers them. */
export function useClaim(
  place: Id | undefined,
  { claimed, declined, isOwned = ownsCourse }: Outcomes,
) {
  const store = useRootStore()
  const hasClosed = useHasClosed()
  const claiming = useDeed(`claim/${place}`, {
    send: (claim: Claim) => addFreeOrder({ ...claim, userId: store.uid }, { noToast: true }),
    hasHappened: isOwned,
    done: ({ courseId }) => claimed(courseId),
    async answered(claim, { data }) {
      // The school also declines what the member has already.
      const isTheirs = String(data?.status) !== '0' || (await isOwned(claim).catch(() => false))
      if (hasClosed()) return
      if (isTheirs) return claimed(claim.courseId)
      toast('领取失败！')
      return declined?.()
    },
  })

  /** A guest gets the login page. */
  const claimCourse = async (courseId: Id, region?: Region) =>
    store.isLogin
      ? claiming.perform({ courseId, regionId: studyRegion(region)?.value })
      : store.setLoginModal()

  return { claiming, claimCourse }
}
