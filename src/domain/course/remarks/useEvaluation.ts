import { reactive, ref } from 'vue'
import { toast } from '@/platform/feedback'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { addComment } from './calls'

/**
 * The single evaluation that a member may give a course. `afterwards` runs once the school has it.
 */
export function useEvaluation(courseId: Id | undefined, afterwards: () => unknown) {
  const commentGrade = ref(0)
  const commentContent = ref('')
  const { isBusy, alone } = oneAtATime()

  const sendComment = alone(async () => {
    const [content, grade] = [commentContent.value, commentGrade.value]
    if (!content) return toast('请输入评价内容')
    if (!grade) return toast('请选择评分')
    if (!(await addComment({ courseId, content, grade }))) return
    commentContent.value = ''
    commentGrade.value = 0
    toast('评价成功')
    await afterwards()
  })

  return reactive({ commentGrade, commentContent, isBusy, sendComment })
}
