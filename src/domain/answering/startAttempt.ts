import { toast } from '@/platform/feedback'
import { topPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { silent } from '@/request/school/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import { isGood, noNetwork, refusal } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'
import { startAnswer } from './api'
import { recentAttempts } from './attemptRecords'
import { forgetHandedIn } from './handedIn'
import { forgetLatest } from './latestAnswers'

/**
 * The request that starts an attempt. A chapter only needs some of the fields. The request layer
 * adds school and major.
 */
export interface StartAnswerRequest {
  timingId?: Id
  memberId?: Id
  /** A paper, or a chapter. */
  paperId: Id
  paperType: Id
  paperName?: string
  year?: Id | null
  isEnd?: 0
  subjectId?: Id | null
  questionNum?: Id | null
  rightNum?: 0
  partNum?: 0
  errorNum?: 0
  answerScore?: 0
  paperScore?: Id | null
  answerTime?: 0
  isOver?: 0
  logType?: 'test' | 'exam'
  filterType?: Id | null
  examType?: 0 | 1
}

const sentOnce = { once: true, noToast: true }
const slowAfter = 1000
/** Pending starts, by their request. */
const underWay = new Map<string, Promise<Id | undefined>>()

/**
 * Returns the id of a new attempt, or nothing after telling the learner why there is none. Every
 * start that arrives uses up an attempt, so it is sent only once. If the learner leaves and asks
 * for the same again, the new call takes over the pending start, and the first call returns
 * nothing. If an earlier start got no answer, `findStarted` looks for its attempt first.
 */
export async function startAttempt(
  { filterType, ...given }: StartAnswerRequest,
  findStarted?: () => Promise<Id | undefined>,
) {
  const asked = { ...given, filterType: filterType === '' ? undefined : filterType }
  const key = JSON.stringify(asked)
  const starting = start(asked, underWay.get(key), findStarted)
  underWay.set(key, starting)
  const started = await starting
  if (underWay.get(key) !== starting) return undefined
  underWay.delete(key)
  return started
}

async function start(
  asked: StartAnswerRequest,
  former: Promise<Id | undefined> | undefined,
  findStarted = () => untouchedAttempt(asked),
): Promise<Id | undefined> {
  const page = topPage()
  const doubt = doubtAbout<true>(['start', asked.paperType, asked.paperId, asked.year].join('/'))
  try {
    // If a reload interrupted a start, give it ten seconds to arrive. If the learner has left by
    // then, start nothing.
    const findOut = async () => (await former) ?? doubt.findOut(findStarted)
    const started = await underMask('正在确认上次是否已开始', findOut, { after: slowAfter })
    if (started || topPage() !== page) return started
    const answer = await doubt.during(true, () => startAnswer(asked, sentOnce))
    if (isGood(answer) && answer.data) {
      forgetLatest(answer.data)
      forgetHandedIn(answer.data)
      return answer.data
    }
    tellFailure(isGood(answer) ? refusal('开始失败，请重试') : answer)
  } catch (reason) {
    if (reason === noNetwork) tellFailure(reason)
    else toast('尚未确认是否已开始，请稍后重试')
  }
  return undefined
}

/** If the last attempt at the paper has no answers yet, it is as good as a new one. */
async function untouchedAttempt({ paperId, paperType, filterType }: StartAnswerRequest) {
  const recent = await recentAttempts({ ...silent, once: true }, paperType)
  const last = recent.find((row) => row.paperId == paperId)
  if (!last || last.isEnd == 1 || Number(last.answerNum) || Number(last.rightNum)) return undefined
  return Number(last.filterType ?? 0) === Number(filterType ?? 0) ? last.id : undefined
}
