/*
 * Holds the state of a paper's page: the paper with its past attempts, the rules of a timed exam,
 * and the actions that begin or review an attempt. The page's query decides whether the exam is
 * timed. Stored rules are read at once and fetched only if incomplete; the later actions read
 * whichever rules are present when they are called.
 */
import { computed, ref } from 'vue'
import { answeringPath } from '@/domain/answering/answeringPath'
import { noRules, readExamConfig } from '@/domain/answering/examConfig'
import { getPaperInfo, newestFirst, type PastAttempt } from '@/domain/answering/paper'
import { mayReview, reviewMode } from '@/domain/bank/timed/examRules'
import { fetchRules } from '@/domain/bank/timed/presentRules'
import { definePageModule, navigateTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'
import { within } from '@/util/within'
import { beginExam, type Mode } from './beginExam'

/**
 * In milliseconds.
 */
const longestWait = 5000

export const examInfoModule = definePageModule('examInfoModule', (page) => {
  const { query } = page
  const { id, type } = query
  const isTimed = type === '1'
  // An untimed paper gets the empty rules, so the code below can read the same fields in both
  // cases.
  const examConfig = ref(isTimed ? readExamConfig(query.timingId) : noRules())
  const asked = { timingId: isTimed ? examConfig.value.timingId : undefined, id }
  const info = loadable(askForPaper)
  const { isBusy, alone } = oneAtATime()

  /** A phone that has seen the exam's row has its rules, which always name a paper. */
  async function getRules() {
    const { timingId, paperId } = examConfig.value
    if (timingId && !paperId) examConfig.value = await fetchRules(timingId)
  }
  /** The paper waits for the rules, because they may hide its scores. The start asks for them too. */
  async function askForPaper() {
    // Started before the paper is requested, so the two run together. A failure is swallowed, and
    // the paper then appears under the rules already held.
    const rules = within(longestWait, getRules()).catch(() => {})
    const paper = await getPaperInfo(id, asked, silent)
    await rules
    return paper
  }

  return {
    isPractice: type === '0',
    isTimed,
    examConfig,
    info,
    isStarting: isBusy,

    history: computed(() => newestFirst(info.content?.history ?? [])),
    // An untimed paper can be reviewed at any time; for a timed one the rules and the best score
    // decide.
    mayReview: () => !isTimed || mayReview(examConfig.value, info.content?.maxUserScore),

    // A page opened without an id sends no request and is filled with no paper. In beginExam the
    // info must already hold a paper.
    getPaperInfo: () => (id ? info.load({ clear: true }) : info.fill(undefined)),
    beginExam: alone((mode: Mode) => beginExam(mode, info.content!, page, examConfig.value)),
    review: (attempt: PastAttempt) =>
      navigateTo(
        answeringPath({
          answerId: attempt.id,
          paperKnowId: attempt.paperId,
          examType: reviewMode(examConfig.value),
        }),
      ),
  }
})
