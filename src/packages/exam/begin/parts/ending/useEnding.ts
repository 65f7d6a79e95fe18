import { onScopeDispose, ref, watch } from 'vue'
import { hideModal, modal, toast } from '@/platform/feedback'
import { closePage, pagePath, redirectTo, topPage, type OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'
import type { Opening } from '../attempt/opening'
import type { OpenCard } from '../card/useCard'
import type { Submits } from './useSubmits'

/** The ways to leave the page: to the result, or back to where the learner came from. */
export function useEnding(
  page: OpenPage,
  { option, examType, card, answerId, isAttempt, isExam, isTimed }: Opening,
  { isLoaded, questionList }: OpenCard,
  { isBusy, isOver, isFinished, isRefused, finish, save, decide }: Submits,
) {
  const store = useRootStore()
  /** The dialog that asks before the learner hands in an exam or an unfinished practice. */
  const endModal = ref(false)
  const isAsking = ref(false)
  let hasLeft = false

  /** Runs a step only in a real attempt, because a preview has no result and no way back. */
  const unlessPreview = (step: () => unknown) => () =>
    void (store.examPreview == 1 ? toast('预览中无法查看结果') : step())

  const hasOpenQuestions = () => questionList.value.some(({ userAnswer }) => !userAnswer)

  const examEnd = unlessPreview(() => {
    endModal.value = false
    return finish('finish')
  })

  async function ask(content: string) {
    isAsking.value = true
    const isYes = await modal({ title: '系统提示', content, confirmText: '是', cancelText: '否' })
    isAsking.value = false
    return isYes
  }

  function stopAsking() {
    endModal.value = false
    if (isAsking.value) hideModal()
    isAsking.value = false
  }
  watch(isOver, stopAsking)
  onScopeDispose(stopAsking)

  async function leave() {
    if (isBusy.value) return
    const hasToSubmit = isAttempt && card === 'paper'
    if (!hasToSubmit || !isLoaded.value || isOver.value) return closePage(page)
    // The service may never accept the paper, and the learner must still be able to leave.
    if (isRefused.value) return (await ask('试卷未能提交，仍要退出吗？')) && closePage(page)
    if (isTimed) return (await ask('当前考试中，退出将提交试卷！')) && finish('leave')
    if (isExam && (await ask('当前考试中，是否交卷？'))) return finish('leave')
    return (await save()) && closePage(page)
  }

  /** Only opens from the top page, because the result replaces whatever page is there. */
  function showResult() {
    if (!isAttempt || !isFinished.value || hasLeft || topPage() !== page) return
    hasLeft = true
    void redirectTo(
      isTimed
        ? pagePath('/packages/exam/examRankingInfo/examRankingInfo', {
            logId: answerId,
            timingId: option.timingId,
          })
        : pagePath('/packages/exam/report/report', { logId: answerId, examType }),
    )
  }
  watch(isFinished, showResult)

  return {
    endModal,
    isAsking,
    stopAsking,
    examEnd,
    commitBtn: () =>
      !isOver.value && (isExam || hasOpenQuestions()) ? void (endModal.value = true) : examEnd(),
    endByRule: unlessPreview(decide),
    goToBack: unlessPreview(leave),
    showResult,
  }
}
