import { toast } from '@/platform/feedback'
import { memberCall, memberDeed, silent } from '@/request/calls'
import { doubtAbout } from '@/request/doubt'
import { goodAnswer, isGood, isUnheard } from '@/request/failure'
import { tellFailure } from '@/request/tellFailure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { loadData } from '../courseApi'
import type { CourseComment, Remark } from '../records'

export const getMyComments = memberCall<{
  averageGrade?: Id | null
  myComments?: CourseComment[] | null
}>('/api-pro/school/member/courseComment/getMyComments')

type Owner = { userId?: Id; courseId?: Id }
export type NewRemark = Pick<Remark, 'content' | 'moduleId'> & Owner & Record<string, unknown>

/**
 * Sends what the member wrote about a course. True when the school has it; anything else is said.
 * After a lost answer the same words go out again only once they were missed among the `stored`.
 */
function remarkCall(kind: string, stored: (owner: Owner) => Promise<Remark[] | null | undefined>) {
  const add = memberDeed(`/api-pro/school/member/${kind}/add`, 'PUT')

  return async (remark: NewRemark) => {
    const owner = { userId: useRootStore().uid, courseId: remark.courseId }
    const doubt = doubtAbout<string>(`${kind}/${remark.courseId}`)
    const hasArrived = () =>
      doubt.findOut(async (words) =>
        (await stored(owner))?.some(({ content }) => content === words),
      )
    try {
      if (doubt.note === remark.content && (await hasArrived())) return true
      const answer = await doubt.during(remark.content, () => add({ ...owner, ...remark }, silent))
      if (isGood(answer) || (isUnheard(answer) && (await hasArrived()))) return true
      tellFailure(answer)
    } catch {
      toast('发布结果尚未确认，请稍后再试')
    }
    return false
  }
}

const courseOf = async (owner: Owner) => (await goodAnswer(loadData(owner, silent))).data

export const addNote = remarkCall(
  'courseNotes',
  async (owner) => (await courseOf(owner))?.courseNotes,
)
export const addQuestion = remarkCall('courseQuestion', async (owner) =>
  (await courseOf(owner))?.courseQuestion?.filter(
    ({ memberId }) => (memberId ?? owner.userId) == owner.userId,
  ),
)
export const addComment = remarkCall(
  'courseComment',
  async (owner) => (await goodAnswer(getMyComments(owner, silent))).data?.myComments,
)
