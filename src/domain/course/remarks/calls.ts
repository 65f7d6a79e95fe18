import { memberCall, memberDeed, silent } from '@/request/school/calls'
import { doneOnce } from '@/request/outcome/doneOnce'
import { goodAnswer } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { loadData } from '../courseApi'
import type { CourseComment, Remark } from './types'

export const getMyComments = memberCall<{
  averageGrade?: Id | null
  myComments?: CourseComment[] | null
}>('/api-pro/school/member/courseComment/getMyComments')

type Owner = { userId?: Id; courseId?: Id }
/** The place in the course that a remark is about. The same words may occur at two places. */
const placeKeys = ['moduleId', 'notesTime', 'questionTime'] as const

type Sent = Pick<Remark, 'content'> & Partial<Record<(typeof placeKeys)[number], unknown>>

/** If the school does not name a place, it counts as the same. */
const isSame = (sent: Sent, stored: Sent) =>
  sent.content === stored.content &&
  placeKeys.every((key) => sent[key] == null || stored[key] == null || sent[key] == stored[key])

export type NewRemark = Pick<Remark, 'content' | 'moduleId'> & Owner & Record<string, unknown>

/**
 * Sends a member's remark about a course. Resolves with true when the school has it; otherwise the
 * learner is told. If an answer was lost, the same words are sent again only after a check that
 * they are not among the `stored` ones. By then the video may be at another place.
 */
function remarkCall(kind: string, stored: (owner: Owner) => Promise<Remark[] | null | undefined>) {
  const add = memberDeed(`/api-pro/school/member/${kind}/add`, 'PUT')

  return async (remark: NewRemark) => {
    const { courseId, content, moduleId, notesTime, questionTime } = remark
    const owner = { userId: useRootStore().uid, courseId }
    const send = () => goodAnswer(add({ ...owner, ...remark }, silent))
    const isStored = async (sent: Sent) => (await stored(owner))?.some((one) => isSame(sent, one))
    const once = {
      note: { content, moduleId, notesTime, questionTime },
      isAgain: (former: Sent) => former.content === content,
      deed: '发布',
    }
    return doneOnce<unknown, Sent>(`${kind}/${courseId}`, send, isStored, once).then(
      () => true,
      (cause) => {
        tellFailure(cause)
        return false
      },
    )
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
