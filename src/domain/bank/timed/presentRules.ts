import { keepExamConfig, readExamConfig } from '@/domain/answering/examConfig'
import { goodAnswer } from '@/request/outcome/failure'
import { againIfBusy } from '@/request/school/againIfBusy'
import { silent } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'
import { examConfigOf } from './examRules'
import { getQueryTiming, readExam } from './timingExam'

/** The rules of one exam with the member's present standing in it, if the service lists it. */
export async function presentRules(timingId: Id, flags?: RequestFlags) {
  const askedOnce = { noToast: true, once: true, ...flags }
  const { data } = await goodAnswer(againIfBusy(() => getQueryTiming({ status: 0 }, askedOnce)))
  const row = data?.find((exam) => exam.timingId == timingId)
  return row && examConfigOf(readExam(row))
}

/** Stores the rules of an exam that was opened by its address, as a tap on its row does. */
export async function fetchRules(timingId: Id) {
  const fetched = await presentRules(timingId, silent)
  // The learner may have started the exam meanwhile, which stores more.
  if (fetched && !readExamConfig(timingId).answerId) keepExamConfig(fetched)
  return readExamConfig(timingId)
}
