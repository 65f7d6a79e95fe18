/*
 * Sends the events that bring a page up to date when a viewer enters a class or opens a recording.
 * Both functions reshape the same sample talk, because the two sides use different field names and
 * wrappers for it. The events go out synchronously through `emit`, so the page's handlers must be
 * registered before either function runs.
 */
import dayjs from 'dayjs'
import type { DemoRoom } from '../../data/live/rooms'
import { chat, questions, teacher } from '../../data/live/talk'
import { orders } from './orders'
import { slideSize } from './slides'

const { emit } = orders
/**
 * Questions without an answer drop out here. The others keep the question's id, which links each
 * answer to its question below.
 */
const answers = questions.flatMap(({ id, answer }) => (answer ? { id, ...answer } : []))

/** What a room tells a viewer who enters. Before the class, nobody has written anything. */
export function tellHistory({ isPublishing, isBan }: DemoRoom) {
  emit('isPublishing_log', isPublishing)
  emit('isBan_log', isBan)
  emit('room_user_count', isPublishing ? '1286' : '12')
  emit('page_change_log', isPublishing ? slideSize : null)
  // Only the first minute of the sample chat counts as already said.
  const said = isPublishing ? chat.filter(({ time }) => time < 60) : []
  emit(
    'chat_log',
    said.map(({ userid, username, userrole, msg, ...rest }) => ({
      ...rest,
      userId: userid,
      userName: username,
      userRole: userrole,
      content: msg,
    })),
  )
  // The sample questions are dated back from now, in steps of five minutes: the first was asked 15
  // minutes ago, the second 10 and the third 5.
  emit(
    'question_log',
    (isPublishing ? questions : []).map(({ id, asker, content }, place) => ({
      encryptId: id,
      questionUserId: asker.userid,
      questionUserName: asker.username,
      content,
      triggerTime: dayjs()
        .subtract(15 - place * 5, 'minute')
        .format('YYYY-MM-DD HH:mm:ss'),
    })),
  )
  emit(
    'answer_log',
    answers.map(({ id, ...answer }) => ({
      ...answer,
      encryptId: id,
      answerUserName: teacher.username,
    })),
  )
}

/** What a recording tells its viewer before it plays. */
export function tellRecords() {
  emit('pages_info', [slideSize])
  // Only a privately answered question gets `isPublish: 0`. One without an answer gets 1.
  emit(
    'questions_info',
    questions.map(({ id, asker, time, content, answer }) => ({
      value: { id, userName: asker.username, time, content, isPublish: answer?.isPrivate ? 0 : 1 },
    })),
  )
  emit(
    'answers_info',
    answers.map(({ id, ...answer }) => ({
      value: { ...answer, questionId: id, userName: teacher.username },
    })),
  )
  // This is the whole chat at once. The replay sends the messages again, one by one, as its clock
  // reaches them.
  emit('chat_msg_info', chat)
}
