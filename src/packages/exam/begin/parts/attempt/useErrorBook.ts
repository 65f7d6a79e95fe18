import { owedRemoval } from '@/domain/answering/owed/owedCalls'
import type { AnswerCardItem } from '@/domain/answering/types'
import { dropOwed, owedDraft } from '@/request/owed'
import { useRootStore } from '@/store'
import type { OpenCard } from '../card/useCard'
import type { Opening } from './opening'

/**
 * Takes a question out of the error book once it is answered right. A right answer may still become
 * a wrong one, as when a letter too many is chosen, so it waits until the learner is done with it.
 */
export function useErrorBook({ examType }: Opening, { owner }: OpenCard) {
  const store = useRootStore()
  const removal = owedDraft(owner)

  function answered({ id, userResult }: AnswerCardItem) {
    if (examType !== 'error' || store.examPreview == 1) return
    const call = owedRemoval(owner().member, id)
    if (userResult === 1) return removal.keep(call)
    removal.drop()
    // It may have been right before, while there was no network.
    void dropOwed(call.about)
  }
  return { answered, settle: removal.leave }
}
