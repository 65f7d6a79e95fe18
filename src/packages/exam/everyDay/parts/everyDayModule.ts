/*
 * Runs the daily practice page: the strip of days, the learner's figures for the subject and the
 * ranking load side by side, and punching in starts an attempt at the day's paper. The strip also
 * supplies the date for which that paper is requested, so it has to load before a punch-in can
 * name the day. When the attempt finishes, an app event marks the figures at once.
 */
import { computed } from 'vue'
import { getPaperInfo } from '@/domain/answering/paper'
import { startAttempt } from '@/domain/answering/startAttempt'
import { attemptOpener } from '@/domain/bank/attemptOpener'
import { ownSubject } from '@/domain/bank/list/ownSubject'
import { dailyTopList } from '@/domain/bank/ranking/rankings'
import { getEveryDayData } from '@/domain/exam/practiceRecords'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { useAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { onNewDay } from '@/platform/pages/moments'
import { callById, memberCall, quiet, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { stripOf, type ClockDay } from './clockDays'

const getClockList = callById<ClockDay[]>('/api-pro/exam/everyday/getClockList')
/** Returns the id of the day's paper. */
const getEveryDayQuestionList = memberCall<Id>(
  '/api-pro/exam/everyday/getEveryDayQuestionList',
  'POST',
)

const dailyPractice = 8

export const everyDayModule = definePageModule('everyDayModule', () => {
  const store = useRootStore()
  const subject = ownSubject({ isNeeded: () => true })
  const { isStarting, openAttempt } = attemptOpener(subject)
  const ofSubject = () => ({ specialtyId: store.curMajorId, subjectId: subject.id })
  const about = () => [store.uid, subject.id]

  const clockList = loadable(() => getClockList(subject.id, {}, silent), {
    initial: [],
    // stripOf puts the newest day last, which is why today reads the final element. A missing
    // answer becomes an empty strip.
    read: ({ data }) => stripOf(data ?? []),
    about,
  })
  const everyDayData = loadable(() => getEveryDayData(ofSubject(), silent), { initial: {}, about })
  const rankingData = dailyTopList(() => subject.id)
  /** The present day by the service's clock, which may differ from the phone's. */
  const today = computed(() => clockList.content.at(-1)?.day ?? '')

  // Set by startToday and compared in the event handler, so that finishing some other attempt does
  // not mark this day as done.
  let latestAttempt: Id | undefined
  // Until the next answer arrives, the old data would offer the finished paper again.
  useAppEvent('attemptFinished', (answerId) => {
    if (answerId == latestAttempt) everyDayData.fill({ ...everyDayData.content, isClock: 1 })
  })

  // Returns the details of the attempt to open, or undefined when there is nothing to open.
  // isWanted is asked again after the requests, since its answer may change while they run.
  async function startToday(isWanted: () => boolean) {
    const named = await getEveryDayQuestionList({ ...ofSubject(), date: today.value }, quiet)
    if (!isGood(named)) return undefined
    const paperId = named.data
    // A good answer without an id means that the day has no paper, which is told only if the
    // learner still wants it.
    if (!paperId) return void (isWanted() && toast('今天没有练习题'))
    const paper = await getPaperInfo(paperId, { paperId }, quiet)
    // This check comes before startAttempt, so no attempt is created for a learner who has given
    // up waiting.
    if (!isGood(paper) || !paper.data || !isWanted()) return undefined
    latestAttempt = await startAttempt({
      memberId: store.uid,
      paperId,
      paperType: dailyPractice,
      subjectId: subject.id,
      questionNum: paper.data.questionCount,
    })
    return { examType: 'test', paperKnowId: paperId, answerId: latestAttempt } as const
  }

  function refresh() {
    // Without a subject the requests would have no id to ask about, so nothing loads.
    if (subject.id) for (const part of [clockList, everyDayData, rankingData]) void part.load()
  }
  onNewDay(refresh)

  // In hasPunchedIn a missing isClock counts as -1, meaning not yet; other values, such as the 1
  // filled in above, count as done.
  return {
    subject,
    clockList,
    everyDayData,
    rankingData,
    today,
    isStarting,
    hasPunchedIn: computed(() => (everyDayData.content.isClock ?? -1) != -1),
    refresh,
    punchIn: membersOnly(() => openAttempt(startToday)),
  }
})
