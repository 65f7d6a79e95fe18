import { memberDeed, quiet } from '@/request/calls'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'

/** Sends what the member wrote about a course. True when the school has it; a refusal is said. */
function remarkCall(path: string) {
  const add = memberDeed(path, 'PUT')
  return async (remark: Record<string, unknown>) =>
    isGood(await add({ userId: useRootStore().uid, ...remark }, quiet))
}

export const addNote = remarkCall('/api-pro/school/member/courseNotes/add')
export const addQuestion = remarkCall('/api-pro/school/member/courseQuestion/add')
export const addComment = remarkCall('/api-pro/school/member/courseComment/add')
