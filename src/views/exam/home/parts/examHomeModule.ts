/*
 * Holds the state of a page whose sections load independently: banners, question totals, practice
 * records, timed exams and a countdown. The user, login and major in the store decide what is
 * asked for. `loadAll` requests the chapter count and then runs `refresh`, which starts the
 * others. Meanwhile `places` watches the sections that affect the layout, so that late ones do not
 * push others away.
 */
import { shallowRef } from 'vue'
import { getBannerList } from '@/domain/banner/banners'
import { timingExams } from '@/domain/bank/timed/timingExam'
import { practiceRecords } from '@/domain/exam/practiceRecords'
import { nextExam } from '@/domain/exam/nextExam'
import { definePageModule } from '@/platform/pages'
import { callById, memberCall, silent } from '@/request/school/calls'
import type { Failure } from '@/request/outcome/failure'
import { loadable, nothingToAsk, type Loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { usePlaces } from './usePlaces'

interface QuestionTotals {
  /** In percent. */
  accuracy?: Id | null
  answerNum?: number | null
  avgScore?: Id | null
  paperNum?: number | null
}

const getQuestionData = memberCall<QuestionTotals>('/api-pro/exam/user/getQuestionData')
const getExamKnowCount = callById<number>('/api-pro/exam/know/knowCount')

export const examHomeModule = definePageModule('examHomeModule', () => {
  const store = useRootStore()
  const { knowledgeData, everyDayData } = practiceRecords()
  const dingshiData = timingExams()
  const timeAxis = nextExam()

  const bannerList = loadable(
    () => getBannerList({ userId: store.uid ?? '', dictCode: 2, clientType: '2' }, silent),
    { initial: [], tells: false, about: () => [store.curMajorId] },
  )
  // Guests have no totals of their own, so no request is sent for them.
  const qustionData = loadable<QuestionTotals>(
    () =>
      store.isLogin ? getQuestionData({ specialtyId: store.curMajorId }, silent) : nothingToAsk(),
    { initial: {}, about: () => [store.uid, store.curMajorId] },
  )
  const knowledgeCount = loadable(
    () => {
      const majorId = store.curMajorId ?? ''
      return getExamKnowCount(majorId, { majorId }, silent)
    },
    { initial: 0, about: () => [store.curMajorId] },
  )

  /** The reason why no timed exams show. */
  const timingFailure = shallowRef<Failure>()

  /** Removes exams that the school no longer lists. If only the network is missing, they stay. */
  async function getTimingPage() {
    // The outcome is read only after loading has ended; before that, `failure` could still belong
    // to an earlier turn.
    await dingshiData.load()
    const { failure, content } = dingshiData
    // Offline with two exams listed, both stay and no reason shows. Offline with an empty list, or
    // after any other failure, the list is cleared and the reason is kept.
    const stays = !failure || (failure.kind === 'offline' && content.length > 0)
    if (!stays) dingshiData.clear()
    timingFailure.value = stays ? undefined : failure
  }

  // Any state but loading counts, so a failed section does not hold up the layout.
  const hasCome = ({ state }: Pick<Loadable<unknown>, 'state'>) => state !== 'loading'
  const places = usePlaces({
    banners: () => hasCome(bannerList),
    // `refresh` asks for no countdown for guests, so there is nothing to wait for.
    countdown: () => !store.isLogin || hasCome(timeAxis),
    // A known reason counts as well, whatever state `clear` leaves behind.
    exams: () => hasCome(dingshiData) || !!timingFailure.value,
    chapters: () => hasCome(knowledgeCount) && hasCome(knowledgeData),
  })

  /** Each section has its own request, and appears as soon as that is answered. */
  function refresh() {
    // These are started together and not awaited, so a slow section does not delay the next.
    for (const section of [bannerList, qustionData, everyDayData, knowledgeData])
      void section.load()
    void getTimingPage()
    // After a logout, the next refresh also removes the countdown of the previous user.
    if (store.isLogin) void timeAxis.load()
    else timeAxis.clear()
  }

  return {
    bannerList,
    qustionData,
    everyDayData,
    dingshiData,
    timingFailure,
    timeAxis,
    knowledgeData,
    knowledgeCount,
    places,
    refresh,
    loadAll() {
      // The chapter count is requested only here, so a mere `refresh` leaves it as it is.
      void knowledgeCount.load()
      refresh()
    },
  }
})
