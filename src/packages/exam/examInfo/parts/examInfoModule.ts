import { computed } from 'vue'
import { answeringPath } from '@/domain/answering/answeringPath'
import { noRules, readExamConfig } from '@/domain/answering/examConfig'
import { getPaperInfo, newestFirst, type PastAttempt } from '@/domain/answering/paper'
import { mayReview, reviewMode } from '@/domain/bank/timed/examRules'
import { definePageModule, navigateTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'
import { beginExam, type Mode } from './beginExam'

export const examInfoModule = definePageModule('examInfoModule', (page) => {
  const { query } = page
  const { id, type } = query
  const isTimed = type === '1'
  const examConfig = isTimed ? readExamConfig(query.timingId) : noRules()
  const asked = { timingId: isTimed ? examConfig.timingId : undefined, id }
  const info = loadable(() => getPaperInfo(id, asked, silent))
  const { isBusy, alone } = oneAtATime()

  return {
    isPractice: type === '0',
    isTimed,
    examConfig,
    info,
    isStarting: isBusy,

    history: computed(() => newestFirst(info.content?.history ?? [])),
    mayReview: () => !isTimed || mayReview(examConfig, info.content?.maxUserScore),

    getPaperInfo: () => (id ? info.load({ clear: true }) : info.fill(undefined)),
    beginExam: alone((mode: Mode) => beginExam(mode, info.content!, page, examConfig)),
    review: (attempt: PastAttempt) =>
      navigateTo(
        answeringPath({
          answerId: attempt.id,
          paperKnowId: attempt.paperId,
          examType: reviewMode(examConfig),
        }),
      ),
  }
})
