import { computed, watch } from 'vue'
import { getQuestionById } from '@/domain/answering/api'
import type { ExamConfig } from '@/domain/answering/examConfig'
import type { AnswerCardItem, QuestionInfo } from '@/domain/answering/types'
import { silent } from '@/request/school/calls'
import { loadable, type Loadable } from '@/request/load/loadable'
import type { Opening } from '../attempt/opening'
import { shuffled } from './shuffled'
import type { OpenCard } from './useCard'

/** The questions themselves. Each loads when the learner is at most one question away. */
export function useQuestions(
  { answerId }: Opening,
  rules: ExamConfig,
  { questionList, questionIndex }: OpenCard,
) {
  const shuffles = String(rules.examOrder).includes('2')
  const details = new Map<string, Loadable<QuestionInfo | undefined>>()

  function inOrder(question: QuestionInfo) {
    const options = question.questionItemObjects
    if (!shuffles || !options) return question
    return { ...question, questionItemObjects: shuffled(options, `${answerId}/${question.id}`) }
  }

  function detailOf({ id }: AnswerCardItem) {
    const detail =
      details.get(String(id)) ??
      loadable(() => getQuestionById({ questionId: id }, silent), {
        read: ({ data }) => data && inOrder(data),
      })
    details.set(String(id), detail)
    return detail
  }

  const curItem = computed(() => questionList.value[questionIndex.value])
  const curQuestion = computed(() => curItem.value && detailOf(curItem.value).content)

  /**
   * The text that the question shares with others. While the question itself is loading, one of
   * them has it already, so it stays in its place, and a recording in it goes on.
   */
  const material = computed(() => (curQuestion.value ?? neighbour())?.parentTitleContent)
  function neighbour() {
    const { parentId } = curItem.value ?? {}
    return questionList.value
      .filter((item) => Number(parentId) && item.parentId == parentId)
      .map(({ id }) => details.get(String(id))?.content)
      .find(Boolean)
  }

  /** Also retries questions that failed to load before. */
  function autoLoadQuestion() {
    for (const step of [0, -1, 1]) {
      const item = questionList.value[questionIndex.value + step]
      const detail = item && detailOf(item)
      if (detail && !detail.content && !detail.isLoading) void detail.load()
    }
  }
  watch(curItem, autoLoadQuestion)

  return { detailOf, curItem, curQuestion, material }
}

export type OpenQuestions = ReturnType<typeof useQuestions>
