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
/** Where in the course something was written. The same words may stand at two places. */
const placeKeys = ['moduleId', 'notesTime', 'questionTime'] as const

type Sent = Pick<Remark, 'content'> & Partial<Record<(typeof placeKeys)[number], unknown>>

/** A place that the school does not tell counts as the same. */
const isSame = (sent: Sent, stored: Sent) =>
  sent.content === stored.content &&
  placeKeys.every((key) => sent[key] == null || stored[key] == null || sent[key] == stored[key])

export type NewRemark = Pick<Remark, 'content' | 'moduleId'> & Owner & Record<string, unknown>

/**
 * Sends what the member wrote about a course. True when the school has it; anything else is said.
 * After a lost answer the same words go out again only once those lost were missed among the
 * `stored`. By then the video may have gone on.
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
