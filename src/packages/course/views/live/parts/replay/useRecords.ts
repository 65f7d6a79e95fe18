/*
 * Collects chat, questions and answers from the replay's events and keeps what the viewer's group
 * may see. Chat goes through the feed, which limits and paces it, while questions and answers are
 * stored as they come and joined in `qaData`.
 */
import { computed, shallowRef } from 'vue'
import { chatItem, isWithGroup, type LiveQuestionItem, type Viewer } from '../classroom/talk'
import { useChatFeed } from '../classroom/useChatFeed'
import { useReplayEvents, type ReplayEvents } from '@/platform/live/liveSdk'
import { timeText } from './timeText'

/**
 * What people said in the class. Chat messages appear as the recording reaches them, the questions
 * all at once.
 */
export function useRecords(viewer: Viewer) {
  const feed = useChatFeed(50)
  const questionsInfo = shallowRef<ReplayEvents['questions_info']>([])
  const answersInfo = shallowRef<ReplayEvents['answers_info']>([])

  useReplayEvents({
    // Each event replaces the whole list, whereas chat messages are appended.
    questions_info: (records) => (questionsInfo.value = records),
    answers_info: (records) => (answersInfo.value = records),
    chat_msg_sync: (records) =>
      feed.append(
        records
          .filter((record) => isWithGroup(record, viewer))
          .map((record) => chatItem(record, viewer)),
      ),
  })

  // Computed from both lists, so it does not matter which arrives first. A question without a
  // usable time gets 0, shown as 00:00.
  const qaData = computed(() => {
    const questions = questionsInfo.value
      .filter(({ value }) => isWithGroup(value, viewer))
      .map(({ value }): LiveQuestionItem => ({
        encryptId: value.id,
        name: value.userName,
        time: timeText(Number(value.time) || 0),
        question: value.content,
        display: value.isPublish == 1,
        answers: [],
      }))
    // Answers to unpublished questions are attached too and go with them at the end. The loose
    // comparison lets the number 1 match an id sent as '1'.
    for (const { value } of answersInfo.value.filter(({ value }) => isWithGroup(value, viewer)))
      questions
        .find(({ encryptId }) => encryptId == value.questionId)
        ?.answers.push({ name: value.userName, answer: value.content, isPrivate: value.isPrivate })
    return questions.filter(({ display }) => display)
  })

  return { chat: feed.shown, followsChat: feed.follows, qaData }
}
