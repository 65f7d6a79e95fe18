import dayjs, { type Dayjs } from 'dayjs'
import { computed, ref, shallowRef } from 'vue'
import { learningStatistics } from '@/domain/study/statistics'
import { weekEnding } from '@/domain/study/week'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { writeDate } from '@/util/writeDate'

/** Returns the seconds for each day of the week that ends on `date`. */
const getStudyRecord = memberCall<{ time?: number | null }[]>(
  '/api-pro/school/member/learn/record',
  'POST',
)
const getStudyDays = memberCall<string[]>('/api-pro/school/member/learn/days', 'POST')

type DataView = 'week' | 'month'

/** The learner's figures, with the minutes of one week or the study days of one month. */
export function useStudyData() {
  const store = useRootStore()
  const view = ref<DataView>('week')

  /**
   * Weeks are counted back from a reference day. This is today, until the learner chooses another.
   */
  const today = shallowRef(dayjs())
  const chosenDay = shallowRef<Dayjs>()
  const weeksBack = ref(0)
  const week = computed(() =>
    weekEnding((chosenDay.value ?? today.value).subtract(weeksBack.value, 'week')),
  )
  const currentDay = () => week.value.last.format('YYYYMMDD')
  const currentMonth = () => week.value.last.format('YYYYMM')

  const weekStudyList = loadable(() => getStudyRecord({ date: currentDay() }, silent), {
    initial: [],
    read: ({ data }) => data?.map(({ time }) => Math.round((time ?? 0) / 60)),
    about: () => [currentDay()],
  })
  const monthStudylist = loadable(() => getStudyDays({ date: currentMonth() }, silent), {
    initial: [],
    read: ({ data }) => data?.map((day) => writeDate(day)),
    about: () => [currentMonth()],
  })
  const learningInfo = learningStatistics(() => week.value)
  const shown = computed(() => (view.value === 'week' ? weekStudyList : monthStudylist))

  async function load() {
    if (!store.isLogin) return learningInfo.fill({})
    // The request for the figures bypasses the request layer, so send another one first, which
    // renews an expired token.
    await shown.value.load()
    await learningInfo.load()
  }

  function showWeek(back: number) {
    if (back === 0) today.value = dayjs()
    weeksBack.value = back
    return load()
  }
  const forgetWeek = () => (weeksBack.value = 0)
  const backToReference = () => showWeek(0)
  function choose(next: DataView, day?: Dayjs) {
    view.value = next
    if (day) chosenDay.value = day.isSame(dayjs(), 'day') ? undefined : day
    return backToReference()
  }

  return {
    view,
    week,
    showNext: computed(() => weeksBack.value > 0),
    weekStudyList,
    monthStudylist,
    shown,
    learningInfo,
    load,
    reload: () => showWeek(weeksBack.value),
    forgetWeek,
    backToReference,
    previousWeek: () => showWeek(weeksBack.value + 1),
    nextWeek: () => showWeek(Math.max(0, weeksBack.value - 1)),
    /**
     * Switching to the chart always shows this week. Only a tap on a day in the calendar opens
     * another one.
     */
    changeView(next: DataView) {
      const firstOfMonth = week.value.last.startOf('month')
      chosenDay.value = undefined
      return choose(next, next === 'month' ? firstOfMonth : undefined)
    },
    changeDate: (inMonth: Date) => choose('month', dayjs(inMonth).startOf('month')),
    selectDate: (day: Date) => choose('week', dayjs(day)),
    reset() {
      view.value = 'week'
      chosenDay.value = undefined
      forgetWeek()
      for (const held of [weekStudyList, monthStudylist, learningInfo]) held.clear()
    },
  }
}
