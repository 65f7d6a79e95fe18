/*
 * Holds the state of the form for a learner's note on one question, and sends the note. A commit
 * checks the text, posts it, and only after a good answer closes the form and calls `onAdded`;
 * after a refusal the form stays open with its text.
 */
import { reactive, ref } from 'vue'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { toast } from '@/platform/feedback'
import type { Query } from '@/platform/pages'
import { memberDeed, quiet } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'

const addComment = memberDeed('/consume2/exam/addComment', 'POST')

const shortest = 5

export type Explanation = ReturnType<typeof useExplanation>

/** The learner's notes on the question for which the page was opened. */
export function useExplanation(query: Query, onAdded: () => unknown) {
  const store = useRootStore()
  // A missing id that was written into a link arrives as the text 'undefined', which counts as no
  // id here.
  const questionId = query.questionId === 'undefined' ? '' : (query.questionId ?? '')
  const setOpen = ref(false)
  const remark = ref('')
  const { isBusy, alone } = oneAtATime()

  async function commitComment() {
    const content = remark.value
    if (!content) return toast('请输入解析内容')
    if (content.length < shortest) return toast('解析内容必须大于5个字')
    const explanation = { content, questionId, memberId: store.uid }
    if (!isGood(await addComment(explanation, quiet))) return
    setOpen.value = false
    onAdded()
  }

  return reactive({
    questionId,
    grade: Number(query.grade) || 0,
    setOpen,
    remark,
    isBusy,
    commitComment: membersOnly(alone(commitComment)),
  })
}
