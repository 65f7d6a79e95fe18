/*
 * Sends what is still owed for the attempt or the error book, and then asks for the card. Whatever
 * could not be sent is returned with the card, so that the caller can lay it over the stored
 * answers. The request itself depends on where the questions come from, and can also be made
 * without sending first.
 */
import { answerCard, getMyQuestionCard, knowledgeCard } from '@/domain/answering/api'
import { aboutAttempt, aboutErrorBook } from '@/domain/answering/owed/owedCalls'
import { silent } from '@/request/school/calls'
import { sendOwed, stillOwed } from '@/request/owed'
import type { Opening } from '../attempt/opening'

/** Returns the card, and what the service did not have yet at the time of the request. */
export async function askForCard(opening: Opening) {
  const about = opening.card === 'own' ? aboutErrorBook : aboutAttempt(opening.answerId)
  // Must come before the card request. An answer that arrives in between is then in both the list
  // and the card, not missing from both.
  const owed = await sendWhatIsOwed(about)
  return { ...(await cardCall(opening)), owed }
}

async function sendWhatIsOwed(about: string) {
  if ((await stillOwed(about)).length === 0) return []
  await sendOwed(about)
  return stillOwed(about)
}

/** 0 is the first entry of a filter, "全部". */
const filter = (value?: string) => (Number(value) === 0 ? undefined : value)

export function cardCall({ card, option, examType, answerId, isLookError, isReal }: Opening) {
  const { paperKnowId, knowledgeId, subjectId } = option
  if (card === 'own') {
    const questionType = filter(option.questionType)
    return getMyQuestionCard({ subjectId, type: examType, questionType, knowledgeId }, silent)
  }
  // "0" becomes undefined and so filters nothing, while "1" is passed on as it is.
  const isOriginal = filter(option.isOriginal)
  const asked = { answerId, isOriginal, error: isLookError ? 1 : undefined }
  if (card === 'paper') return answerCard({ paperId: paperKnowId, ...asked }, silent)
  return knowledgeCard({ knowledgeId, ...asked, isReal: isReal ? '1' : undefined }, silent)
}
