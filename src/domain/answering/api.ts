import { callById, memberCall, memberDeed } from '@/request/school/calls'
import type { Id } from '@/store/types'
import { withLatest } from './latestAnswers'
import type { AnswerCard, PaperSubmit, QuestionInfo } from './types'

export const answerCard = withLatest(memberCall('/api-pro/exam/paper/answerCard'))
export const knowledgeCard = withLatest(memberCall('/api-pro/exam/know/knowledgeCard'))
/** The card of the error book or of the favourites. */
export const getMyQuestionCard = memberCall<AnswerCard>(
  '/api-pro/exam/user/getMyQuestionCard',
  'POST',
)

const startPath = '/api-pro/exam/paper/startAnswer'
export const startAnswer = memberDeed<Id, unknown, object>(startPath, 'POST')
/**
 * With the `id` of an attempt, the same request starts none. It reports how many questions that
 * attempt has.
 */
export const sendQuestionCount = memberCall(startPath, 'POST')

export const getQuestionById = memberCall<QuestionInfo>('/api-pro/exam/paper/getQuestionInfoById')

export const addAnswerLogPath = '/api-pro/exam/paper/addAnswerLog'
export const paperSubmitPath = '/api-pro/exam/paper/paperSubmit'
export const paperSubmit = memberDeed<unknown, unknown, PaperSubmit>(paperSubmitPath, 'POST')

/** Adds or removes a favourite, and returns a text to show the learner. */
export const starQuestion = memberDeed<string>('/api-pro/exam/user/starQuestion', 'POST')

export const delErrorPath = '/api-pro/exam/user/delErrorQuestion'
export const delErrorQuestion = callById(delErrorPath)

export const addExamError = memberDeed('/api-pro/exam/user/addExamError', 'POST')
