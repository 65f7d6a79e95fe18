import { computed } from 'vue'
import { answeringPath } from '@/domain/answering/answeringPath'
import { examStatus, keepExamConfig, readExamConfig } from '@/domain/answering/examConfig'
import { getReport, type TimingAttempt } from '@/domain/answering/report/report'
import { getRankingList } from '@/domain/bank/ranking/rankings'
import { mayRetake, mayReview, reviewMode, showsRanking } from '@/domain/bank/timed/examRules'
import { timedPaperPath } from '@/domain/bank/timed/rowActions'
import { definePageModule, openOnce, redirectTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'
import { listedAttempts } from './timedReport'

export const examRankingInfoModule = definePageModule('examRankingInfoModule', ({ query }) => {
  const examConfig = readExamConfig(query.timingId)
  const { answerId, timingId } = examConfig

  const info = loadable(() => getReport(answerId, { answerId, timingId }, silent), {
    isEmpty: (report) => !report?.paperId,
  })
  const rankingData = loadable(() => getRankingList(timingId), {
    initial: [],
    read: ({ rows }) => rows,
  })

  /** The stored rules, updated by the report. */
  const rules = computed(() => ({
    ...examConfig,
    examStatus: Math.trunc(Number(info.content?.status)) || examConfig.examStatus,
  }))
  const history = computed(() => listedAttempts(info.content?.history ?? [], rules.value))
  const userExamInfo = computed((): Partial<TimingAttempt> => history.value[0] ?? {})
  const score = () => userExamInfo.value.userScore
  const isMarking = computed(() => rules.value.examStatus == examStatus.marking)
  const isinfo = () => mayReview(rules.value, score())

  return {
    rules,
    info,
    rankingData,
    history,
    userExamInfo,
    isMarking,
    showsScore: computed(() => !isMarking.value && examConfig.dataShow != 2),
    isinfo,
    isranking: () => showsRanking(rules.value, score()),
    reformBtn() {
      const examNum = info.content?.history ? history.value.length : examConfig.examNum
      return mayRetake({ ...rules.value, examNum }, score())
    },

    async getExamRankingInfo() {
      if (!answerId) info.fill(undefined)
      else if (await info.load()) keepExamConfig(rules.value)
    },
    getRankingList: () => (timingId ? rankingData.load() : rankingData.fill([])),

    onParse({ id, paperId }: TimingAttempt) {
      if (!isinfo()) return
      const examType = reviewMode(examConfig)
      const route = examType === 'paperOnlyError' ? '仅看对错' : '错题解析'
      void openOnce(answeringPath({ answerId: id, paperKnowId: paperId, examType, route }))
    },
    retest: oneAtATime().alone(() =>
      redirectTo(
        timedPaperPath({
          timingId,
          paperId: examConfig.paperId ?? info.content?.paperId ?? undefined,
        }),
      ),
    ),
  }
})
