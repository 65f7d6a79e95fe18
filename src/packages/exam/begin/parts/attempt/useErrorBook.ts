import { owedRemoval } from '@/domain/answering/owed/owedCalls'
import type { AnswerCardItem } from '@/domain/answering/types'
import { dropOwed, owedDraft } from '@/request/owed'
import { useRootStore } from '@/store'
import type { OpenCard } from '../card/useCard'
import type { Opening } from './opening'

/**
 * Removes a question from the error book after a right answer. The learner can still turn that into
 * a wrong one, for example with a letter too many, so the removal waits until they are done with
 * the question.
 */
export function useErrorBook({ isErrorBook }: Opening, { owner }: OpenCard) {
  const store = useRootStore()
  const removal = owedDraft(owner)

  function answered({ id, userResult }: AnswerCardItem) {
    if (!isErrorBook || store.examPreview == 1) return
    const call = owedRemoval(owner().member, id)
    if (userResult === 1) return removal.keep(call)
    removal.drop()
    // An earlier answer may have been right while there was no network. Drop its removal too.
    void dropOwed(call.about)
  }
  return { answered, settle: removal.leave }
}
