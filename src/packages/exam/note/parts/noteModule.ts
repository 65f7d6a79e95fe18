/*
 * Pages through the learner's notes on one question. `useExplanation` takes the question's id from
 * the address and gets a callback that restarts the list.
 */
import { usePagedList } from '@/request/load/usePagedList'
import { useExplanation } from '@/domain/exam/explanation/useExplanation'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'

export interface QuestionNote {
  /** What the learner typed. */
  content: string
  /** As HTML. */
  questionContent?: string | null
}

const loadData = memberCall<never, QuestionNote>('/api-pro/exam/user/getQuestionNoteList')

export const noteModule = definePageModule('noteModule', ({ query }) => {
  const store = useRootStore()
  // `list` is declared further down. That works because the callback reads it only when it is
  // called; a call before setup has reached that declaration would throw.
  const explanation = useExplanation(query, () => list.restart())
  const { questionId } = explanation

  const list = usePagedList<QuestionNote>(({ num, size }) =>
    rowsOf(loadData({ pageNum: num, pageSize: size, userId: store.uid, questionId }, silent)),
  )

  return { list, explanation }
})
