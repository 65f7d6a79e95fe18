/*
 * Keeps the questions of a live class with their answers, and decides which ones the viewer sees.
 * Questions arrive either one by one or as history, and answers are joined to them by encryptId.
 * An item stays in the list while hidden, and its display turns true once it is published or gets
 * an answer that the viewer may read. The computed list then applies the switch between all
 * questions and the viewer's own.
 */
import { computed, ref } from 'vue'
import { isPublic, isWithGroup, type LiveQuestionItem, type Viewer } from '../../classroom/talk'
import { useLiveEvents, type QuestionLogRecord, type Scalar } from '@/platform/live/liveSdk'
import { useHint } from './useHint'

type Answer = LiveQuestionItem['answers'][number]

/**
 * '2027-01-01 20:15:00' gives '20:15:00'. Without a space indexOf gives -1, so the slice starts at
 * 0 and keeps the whole text.
 */
const timeOfDay = (triggerTime?: string | null) =>
  triggerTime?.slice(triggerTime.indexOf(' ') + 1) ?? ''

export function useLiveQuestions(viewer: Viewer) {
  const questions = ref<LiveQuestionItem[]>([])
  const toggleShowQuestion = ref(true)
  const follows = ref(true)
  const hint = useHint()
  // Held until answer_log arrives, which builds the items. The questions must therefore come
  // before the answers.
  let questionLog: QuestionLogRecord[] = []

  // Loose equality, as an id may be a number or text. An unknown id gives an empty list, so that
  // callers do nothing.
  const withId = (id: Scalar) => questions.value.filter(({ encryptId }) => encryptId == id)

  function addAnswer(item: LiveQuestionItem, answer: Answer) {
    // The learner who asked may see a private answer.
    const isPrivate = item.type ? 0 : answer.isPrivate
    item.answers.push({ ...answer, isPrivate })
    // Only ever turns display on: a later private answer does not hide a question again.
    item.display ||= isPublic({ isPrivate })
  }

  /** After a lost line the history comes again, without what only this viewer may see. */
  function addMissing(item: LiveQuestionItem, answers: Answer[]) {
    // Answers have no id here, so the same text counts as the same answer.
    const known = new Set(item.answers.map(({ answer }) => answer))
    answers.filter(({ answer }) => !known.has(answer)).forEach((answer) => addAnswer(item, answer))
  }

  // Unlike a live question, one from history shows only with a public answer, even if the viewer
  // asked it.
  function fromLog(asked: QuestionLogRecord, answers: Answer[]): LiveQuestionItem {
    return {
      encryptId: asked.encryptId,
      name: asked.questionUserName,
      time: timeOfDay(asked.triggerTime),
      question: asked.content,
      type: asked.questionUserId == viewer.id ? 1 : 0,
      display: answers.some(isPublic),
      answers,
    }
  }

  useLiveEvents({
    question_log: (records) => (questionLog = records),
    answer_log(answerLog) {
      for (const asked of questionLog.filter((record) => isWithGroup(record, viewer))) {
        const answers = answerLog
          .filter((record) => record.encryptId == asked.encryptId && isWithGroup(record, viewer))
          .map(({ answerUserName: name, content: answer, isPrivate }) => ({
            name,
            answer,
            isPrivate,
          }))
        // An item that is already there keeps its display and its answers, and only gains what it
        // lacks.
        const [known] = withId(asked.encryptId)
        if (known) addMissing(known, answers)
        else questions.value.push(fromLog(asked, answers))
      }
    },
    question({ value }) {
      if (!isWithGroup(value, viewer)) return
      const isOwn = value.userId == viewer.id
      questions.value.push({
        encryptId: value.id,
        name: value.userName,
        time: timeOfDay(value.triggerTime),
        question: value.content,
        type: isOwn ? 1 : 0,
        display: isOwn,
        answers: [],
      })
      if (isOwn) follows.value = true
    },
    answer({ value }) {
      if (!isWithGroup(value, viewer)) return
      const { userName: name, content: answer, isPrivate } = value
      for (const item of withId(value.questionId)) addAnswer(item, { name, answer, isPrivate })
    },
    publish_question: ({ value }) =>
      withId(value.questionId).forEach((item) => (item.display = true)),
  })

  return {
    /** Copies the items, so that a new answer changes the list too. */
    shown: computed(() =>
      questions.value
        .filter(({ display, type }) => display && (toggleShowQuestion.value || type))
        .map((item) => ({ ...item, answers: [...item.answers] })),
    ),
    follows,
    toggleShowQuestion,
    hintShowQuestion: hint.text,
    bindShowQuestion() {
      toggleShowQuestion.value = !toggleShowQuestion.value
      hint.show(toggleShowQuestion.value ? '显示所有问答' : '只看我的问答', 1500)
      follows.value = true
    },
  }
}
