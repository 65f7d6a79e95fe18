import { ref } from 'vue'
import { answersAmong } from '@/domain/answering/owed/owedCalls'
import type { AnswerCardItem } from '@/domain/answering/types'
import { goodAnswer } from '@/request/outcome/failure'
import { awaitsSignIn } from '@/request/owed'
import { within } from '@/util/within'
import type { Opening } from '../attempt/opening'
import { askForCard } from './askForCard'
import { isSameAnswer, prepareCard } from './card'
import type { OpenCard } from './useCard'

const longestWait = 5000

/**
 * The learner can continue an attempt on another device. This brings the answers from there onto
 * the card.
 */
export function useOtherDevices(
  opening: Opening,
  { questionList, isLoaded, owner }: OpenCard,
  takeTyped: () => void,
) {
  /** The last answer came from another device, and there has been none here since. */
  const isElsewhere = ref(false)
  /**
   * Questions answered here since the last request to the service. For all others, the service's
   * answers are newer than the card's.
   */
  const answeredHere = new Set<AnswerCardItem>()
  let asking: Promise<void> | undefined

  function noteAnswer(item: AnswerCardItem) {
    answeredHere.add(item)
    isElsewhere.value = false
  }

  async function takeNews() {
    // Otherwise an answer from another device would replace a text under the learner's fingers.
    takeTyped()
    answeredHere.clear()
    const { data, owed } = await goodAnswer(askForCard(opening))
    const { questionList: known } = prepareCard(data ?? [], opening, { owed: answersAmong(owed) })
    const news = new Map(known.map((item) => [String(item.id), item]))
    let isNewer = false
    for (const item of questionList.value) {
      const stored = news.get(String(item.id))
      if (!stored || answeredHere.has(item) || isSameAnswer(item, stored)) continue
      const { number, lookAnswer, timesRenewed } = item
      Object.assign(item, { ...stored, number, lookAnswer, timesRenewed: timesRenewed + 1 })
      isNewer = true
    }
    if (isNewer && answeredHere.size === 0) isElsewhere.value = true
  }

  /** Resolves with false when the service does not answer. The card then stays as it is. */
  async function renew() {
    if (!opening.isAttempt || !isLoaded.value || awaitsSignIn(owner())) return false
    asking ??= takeNews().finally(() => (asking = undefined))
    return within(longestWait, asking).then(
      () => true,
      () => false,
    )
  }

  return { isElsewhere, noteAnswer, renew }
}

export type OtherDevices = ReturnType<typeof useOtherDevices>
