import { computed, ref, watch } from 'vue'
import { sendQuestionCount } from '@/domain/answering/api'
import type { ExamConfig } from '@/domain/answering/examConfig'
import { answersAmong, hasFinish } from '@/domain/answering/owed/owedCalls'
import { silent } from '@/request/school/calls'
import { isAnswered, loadable } from '@/request/load/loadable'
import { presentOrigin, type Origin } from '@/request/owed'
import { askForCard, cardCall } from './askForCard'
import { emptyCard, firstPosition, prepareCard } from './card'
import type { Opening } from '../attempt/opening'
import { useStage } from '../ending/useStage'

/** The card of the page, and the learner's position in it. */
export function useCard(opening: Opening, rules: ExamConfig) {
  const shuffles = String(rules.examOrder).includes('1')
  const questionIndex = ref(0)
  const isSheetOpen = ref(false)
  const { stage, reach } = useStage()
  let origin: Origin | undefined
  /**
   * The member who owns the card. Their sign-in may end while the page is open, but their answers
   * stay theirs.
   */
  const owner = () => origin ?? presentOrigin()

  function read({ data, owed }: Awaited<ReturnType<typeof askForCard>>) {
    const prepared = prepareCard(data ?? [], opening, { owed: answersAmong(owed), shuffles })
    origin = presentOrigin()
    if (opening.isAttempt && hasFinish(owed)) reach('owed')
    questionIndex.value = firstPosition(prepared, opening)
    return prepared
  }
  const loaded = loadable(() => askForCard(opening), {
    initial: emptyCard(),
    isEmpty: ({ questionList }) => questionList.length === 0,
    read,
  })
  const questionList = computed(() => loaded.content.questionList)
  const isLoaded = computed(() => isAnswered(loaded))

  /**
   * Loads the card only once, because a second one would not have the answers given on the first.
   */
  function loadData() {
    if (!opening.card) loaded.fill(emptyCard())
    else if (!isLoaded.value && !loaded.isLoading) void loaded.load()
  }

  function reportQuestionCount() {
    const { paperKnowId, knowledgeId } = opening.option
    const paperId = opening.card === 'chapter' ? knowledgeId : paperKnowId
    const questionNum = questionList.value.length
    void sendQuestionCount({ paperId, id: opening.answerId, questionNum }, silent)
  }
  if (opening.isAttempt) watch(isLoaded, reportQuestionCount)

  return {
    loaded,
    questionList,
    questionIndex,
    isSheetOpen,
    isLoaded,
    stage,
    reach,
    owner,
    loadData,
    askAgain: () => cardCall(opening),
  }
}

export type OpenCard = ReturnType<typeof useCard>
