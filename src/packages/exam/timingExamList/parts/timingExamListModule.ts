/*
 * Shows timed exams under four tabs, with the number of exams in each title. `type` holds the
 * chosen filter, and `timingExams` reads it through a getter, so it must be set before
 * `exams.load()`. The counts cover all tabs in one answer and load only for a learner who is
 * logged in.
 */
import { computed, ref } from 'vue'
import { timingExams } from '@/domain/bank/timed/timingExam'
import { definePageModule } from '@/platform/pages'
import { callById, silent } from '@/request/school/calls'
import { isAnswered, loadable, type Loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'

/** `value` is the name of a tab's count in the answer, `type` its filter in the request. */
const handTabs = [
  { label: '全部', value: 'total', type: 0 },
  { label: '待考', value: 'ing', type: 1 },
  { label: '已考', value: 'success', type: 2 },
  { label: '缺考', value: 'fail', type: 3 },
]

type Counts = Record<string, number>

const getHeadNum = callById<Counts>('/api-pro/exam/timing/num')

export const timingExamListModule = definePageModule('timingExamListModule', (page) => {
  const store = useRootStore()
  const type = ref(0)
  const exams = timingExams(() => type.value)
  // The type is written out because `read` refers to `counts` itself, which TypeScript could not
  // infer.
  const counts: Loadable<Counts> = loadable(
    () => {
      const majorId = store.curMajorId ?? ''
      return getHeadNum(majorId, { majorId }, silent)
    },
    {
      initial: {},
      // An answer without data keeps the counts there were before.
      read: ({ data }): Counts => data ?? counts.content,
      tells: false,
      // The counts belong to one learner and one major, so both identify what they are about.
      about: () => [store.uid, store.curMajorId],
    },
  )

  return {
    type,
    exams,
    tabs: computed(() =>
      handTabs.map((tab) => ({
        name: tab.type,
        title: isAnswered(counts) ? `${tab.label}(${counts.content[tab.value] ?? 0})` : tab.label,
      })),
    ),
    reload: () => Promise.all([store.isLogin ? counts.load() : counts.clear(), exams.load()]),
    // Loads only the exams, as a change of tab leaves the counts as they are.
    changeDetailTab(chosen: number) {
      type.value = chosen
      page.scroller?.scrollTo(0, 0)
      void exams.load()
    },
  }
})
