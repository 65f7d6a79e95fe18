/*
 * Queues one or two tips when the learner turns to a multiple choice, and shows the head of the
 * queue until a tap removes it.
 */
import { computed, ref, watch } from 'vue'
import { multipleChoice } from '@/domain/answering/questionKinds'
import type { Opening } from './opening'
import type { OpenQuestions } from '../card/useQuestions'
import type { Settings } from './useSettings'

const aboutVerdict = { text: '多选题需要点击【查看答案】才能判断对错', pointsAt: 'middle' }
const aboutNext = { text: '多选题需要手动点击到下一题', pointsAt: 'end' }

/** Explains at the first multiple choice what is different about it. Each tap closes one tip. */
export function useTips(
  { isExam, title }: Opening,
  { curQuestion }: OpenQuestions,
  settings: Settings,
) {
  const waiting = ref<(typeof aboutNext)[]>()
  watch(curQuestion, (question) => {
    // Fills the queue only once: when all tips are closed it is an empty array, not undefined, so
    // later multiple choices add nothing.
    if (question?.questionType == multipleChoice && !title && !settings.isMemory.value)
      waiting.value ??= isExam ? [aboutNext] : [aboutVerdict, aboutNext]
  })
  return { tip: computed(() => waiting.value?.[0]), nextTip: () => void waiting.value?.shift() }
}
