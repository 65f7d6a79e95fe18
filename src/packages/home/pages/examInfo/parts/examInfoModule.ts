/*
 * Loads the exam to show for the learner's present major and works out a number of days from its
 * start time. `days` is computed from `examInfo`, so it follows each load by itself.
 */
import { computed } from 'vue'
import { examToShow, getTimeAxis } from '@/domain/exam/timeAxis'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { dayCount } from '@/util/dates'

export const examInfoModule = definePageModule('examInfoModule', () => {
  const store = useRootStore()
  const examInfo = loadable(
    () => getTimeAxis({ userId: store.uid, majorId: store.curMajorId }, silent),
    { read: ({ data }) => examToShow(data, store.curMajorId) },
  )
  return {
    examInfo,
    days: computed(() => dayCount(examInfo.content?.startTime)),
  }
})
