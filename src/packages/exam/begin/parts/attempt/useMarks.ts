import { ref } from 'vue'
import { addExamError, starQuestion } from '@/domain/answering/api'
import type { AnswerCardItem } from '@/domain/answering/types'
import { toast } from '@/platform/feedback'
import { quiet } from '@/request/calls'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import type { OpenQuestions } from '../card/useQuestions'

const shortestRemark = 5

/** What a learner says about a question: that it is a favourite, or that something is wrong with it. */
export function useMarks({ detailOf }: OpenQuestions) {
  const store = useRootStore()

  const collect = oneAtATime().alone(async (item: AnswerCardItem) => {
    const question = detailOf(item).content!
    const asked = { questionId: item.id, parentQuestionId: item.parentId }
    const answer = await starQuestion(asked, quiet)
    if (!isGood(answer)) return
    const wasStar = question.isStar == 1
    toast(answer.data || (wasStar ? '已取消收藏' : '收藏成功'))
    question.isStar = wasStar ? 0 : 1
  })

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
    if (!isGood(await addExamError({ userId: store.userInfo.userId, ...report }, quiet))) return
    remark.value = ''
    errorType.value = 1
    errorOpen.value = false
    toast('提交成功')
  })

  const isReporting = reporting.isBusy
  return { collect, errorOpen, remark, errorType, isReporting, openError, commitComment }
}
