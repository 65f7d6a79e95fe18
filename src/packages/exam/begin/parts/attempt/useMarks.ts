import { ref } from 'vue'
import { addExamError, starQuestion } from '@/domain/answering/api'
import type { AnswerCardItem } from '@/domain/answering/types'
import { toast } from '@/platform/feedback'
import { quiet } from '@/request/school/calls'
import { isGood, isUnheard } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import type { OpenQuestions } from '../card/useQuestions'

const shortestRemark = 5

/** Lets the learner mark a question as a favourite, or report a mistake in it. */
export function useMarks({ detailOf }: OpenQuestions) {
  const store = useRootStore()

  /** Questions whose last tap on the star got no answer. The next tap could undo it. */
  const unsure = new Set<object>()

  /** Questions with a pending request. Each has one at a time, but does not wait for the others. */
  const underWay = new Set<object>()
  async function collect(item: AnswerCardItem) {
    const detail = detailOf(item)
    if (underWay.has(detail)) return
    underWay.add(detail)
    await toggleStar(item).finally(() => underWay.delete(detail))
  }

  async function toggleStar(item: AnswerCardItem) {
    const detail = detailOf(item)
    const isStarred = () => detail.content?.isStar == 1
    const wasStarred = isStarred()
    const tell = (text?: string) => toast(text || (wasStarred ? '已取消收藏' : '收藏成功'))

    /** True if the earlier tap did arrive, or if that is still unknown. */
    async function isDoneOrUnsure() {
      if (await detail.load()) unsure.delete(detail)
      const isDone = isStarred() !== wasStarred
      if (isDone) tell()
      return isDone || unsure.has(detail)
    }
    if (unsure.has(detail) && (await isDoneOrUnsure())) return

    const asked = { questionId: item.id, parentQuestionId: item.parentId }
    const answer = await starQuestion(asked, quiet)
    if (isUnheard(answer)) {
      unsure.add(detail)
      await isDoneOrUnsure()
    }
    if (!isGood(answer)) return
    tell(answer.data)
    detail.content!.isStar = wasStarred ? 0 : 1
  }

  const errorOpen = ref(false)
  const remark = ref('')
  const errorType = ref(1)
  const reporting = oneAtATime()
  let reported: AnswerCardItem | undefined

  function openError(item: AnswerCardItem) {
    reported = item
    errorOpen.value = true
  }

  const commitComment = reporting.alone(async () => {
    if (!remark.value) return toast('请输入纠错内容')
    if (remark.value.length < shortestRemark) return toast('纠错内容必须大于5个字')
    if (store.examPreview == 1 || !reported) return
    const report = { infoId: reported.id, errorContent: remark.value, errorType: errorType.value }
    if (!isGood(await addExamError({ userId: store.uid, ...report }, quiet))) return
    remark.value = ''
    errorType.value = 1
    errorOpen.value = false
    toast('提交成功')
  })

  const isReporting = reporting.isBusy
  return { collect, errorOpen, remark, errorType, isReporting, openError, commitComment }
}
