import { computed, ref, watch } from 'vue'
import { answeringPath } from '@/domain/answering/answeringPath'
import {
  examStatus,
  keepExamConfig,
  readExamConfig,
  showsResults,
} from '@/domain/answering/examConfig'
import { isJustHandedIn } from '@/domain/answering/handedIn'
import { getReport, type TimedReport, type TimingAttempt } from '@/domain/answering/report/report'
import { getRankingList } from '@/domain/bank/ranking/rankings'
import { mayRetake, mayReview, reviewMode, showsRanking } from '@/domain/bank/timed/examRules'
import { timedPaperPath } from '@/domain/bank/timed/rowActions'
import { fetchRules } from '@/domain/bank/timed/presentRules'
import { definePageModule, openOnce, redirectTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'
import { useTimer } from '@/util/useTimer'
import { listedAttempts } from './timedReport'

const longestWait = 30_000
/** All learners of an exam end it together. Their phones must not also ask together. */
const betweenQuestions = () => 3000 + 3000 * Math.random()

export const examRankingInfoModule = definePageModule('examRankingInfoModule', ({ query }) => {
  const examConfig = ref(readExamConfig(query.timingId))
  const { timingId } = examConfig.value
  /** Otherwise an exam that the school calls "in progress" does run, perhaps on another device. */
  const isHandedIn = isJustHandedIn(examConfig.value.answerId)

  async function askForReport() {
    // The learner may have sat the exam on another device.
    if (timingId && !examConfig.value.answerId) examConfig.value = await fetchRules(timingId)
    const { answerId } = examConfig.value
    return answerId ? getReport(answerId, { answerId, timingId }, silent) : nothingToAsk()
  }
  const isInProgress = (report?: TimedReport) => report?.status == examStatus.inProgress
  const info = loadable(askForReport, {
    // While the first attempt runs, there is no result yet.
    isEmpty: (report) =>
      !report?.paperId || (isInProgress(report) && !isHandedIn && !report.history?.length),
  })
  const rankingData = loadable(() => getRankingList(timingId), {
    initial: [],
    read: ({ rows }) => rows,
  })

  /** The school has accepted the attempt, but not counted it yet. */
  const isUncounted = computed(() => isHandedIn && isInProgress(info.content))
  /** The stored rules, updated by the report. */
  const rules = computed(() => {
    const status = Math.trunc(Number(info.content?.status)) || examConfig.value.examStatus
    return {
      ...examConfig.value,
      examStatus: isUncounted.value ? examStatus.marking : status,
      examNum: Math.max(Number(examConfig.value.examNum), info.content?.history?.length ?? 0),
    }
  })
  const history = computed(() => listedAttempts(info.content?.history ?? [], rules.value))
  const userExamInfo = computed((): Partial<TimingAttempt> => history.value[0] ?? {})
  const score = () => userExamInfo.value.userScore
  const isMarking = computed(() => rules.value.examStatus == examStatus.marking)
  const isinfo = () => mayReview(rules.value, score())

  const loadRanking = () => (timingId ? rankingData.load() : rankingData.fill([]))
  const timer = useTimer()

  /** Asks again while the attempt is not counted, but not for ever. */
  async function look(until: number, tells = false) {
    const isNew = await info.load({ tells })
    if (isNew && info.content && !isUncounted.value) keepExamConfig(rules.value)
    if (isUncounted.value && Date.now() < until)
      timer.restart(betweenQuestions(), () => void look(until))
  }
  // The ranking lacked the attempt too.
  watch(isUncounted, (is) => !is && loadRanking())

  return {
    rules,
    info,
    rankingData,
    history,
    userExamInfo,
    isMarking,
    showsScore: computed(() => !isMarking.value && showsResults(examConfig.value)),
    isinfo,
    isranking: () => showsRanking(rules.value, score()),
    reformBtn: () => mayRetake(rules.value, score()),

    getExamRankingInfo: () => look(Date.now() + longestWait, true),
    getRankingList: loadRanking,

    onParse({ id, paperId }: TimingAttempt) {
      if (!isinfo()) return
      const examType = reviewMode(examConfig.value)
      const route = examType === 'paperOnlyError' ? '仅看对错' : '错题解析'
      void openOnce(answeringPath({ answerId: id, paperKnowId: paperId, examType, route }))
    },
    retest: oneAtATime().alone(() =>
      redirectTo(
        timedPaperPath({
          timingId,
          paperId: examConfig.value.paperId ?? info.content?.paperId ?? undefined,
        }),
      ),
    ),
  }
})
