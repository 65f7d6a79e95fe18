/*
 * Tests the chat, the questions and the writing fields of a live room, each set up by inClass
 * without a page. The tests emit what the room would send and read the lists, hints and fields
 * that result; calls holds what was sent to the SDK. New messages from others are drawn on a
 * timer, so those tests move the fake clock before they look, while history and moderation show at
 * once.
 */
import { expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { toast } from '@/platform/feedback'
import { inClass } from '@tests/unit/liveClass'
import { useChat } from './useChat'
import { useLiveQuestions } from './useLiveQuestions'
import { useWriting } from './useWriting'

// Turns toast into a mock, whose last call the question test reads.
vi.mock('@/platform/feedback')

const viewer = { id: 'me', groupid: 'A' }
/**
 * Neither running nor over, which is the state before a class.
 */
const stream = { isPublishing: false, hasEnded: false }

function chat(groupid = 'A') {
  const { part, emit } = inClass(() => useChat({ ...viewer, groupid }))
  return { part, emit, shown: () => part.message.value.map(({ msg }) => msg) }
}

test('A burst of messages is drawn in one go, a second after its first, with the last twenty', () => {
  const { emit, shown } = chat()
  for (let number = 1; number <= 25; number++) {
    // Before the last message 24 × 40 = 960 ms have passed, so nothing is drawn yet. The wait
    // after it completes the second, and of 25 messages the last twenty begin with 6.
    expect(shown()).toEqual([])
    emit('chat_message', { msg: `${number}` })
    vi.advanceTimersByTime(40)
  }
  expect([shown().length, shown()[0]]).toEqual([20, '6'])
})

test('In a crowd, the words of the viewer and the teacher stay in sight for half a minute', () => {
  const { emit, shown } = chat()
  const crowd = (count: number) => {
    for (let number = 0; number < count; number++) emit('chat_message', { msg: '1' })
    vi.advanceTimersByTime(1000)
  }
  emit('chat_message', { msg: '听懂的扣1', userrole: 'publisher' })
  emit('chat_message', { msg: '我懂了', userid: 'me' })
  crowd(4000)
  // Twenty of the latest messages and the two kept ones make 22. The kept ones stand just before
  // the last three, where they remain in sight.
  expect([shown().length, ...shown().slice(-5)]).toEqual([22, '听懂的扣1', '我懂了', '1', '1', '1'])
  emit('chat_message', { msg: '谢谢', userid: 'me' })
  // The viewer's own message shows without any move of the clock.
  expect(shown().at(-1)).toBe('谢谢')
  vi.advanceTimersByTime(30_000)
  // By now the kept messages are older than 30 seconds, so twenty new ones push them out.
  crowd(20)
  expect(new Set(shown())).toEqual(new Set(['1']))
})

test('In a lively class everything stays in its order', () => {
  const { emit, shown } = chat()
  emit('chat_message', { msg: '选哪个？', userrole: 'publisher' })
  for (let number = 0; number < 25; number++) {
    emit('chat_message', { msg: `${number}` })
    vi.advanceTimersByTime(1000)
  }
  // The question is 25 seconds old and still kept, so it joins the last twenty, 5 to 24. It stays
  // in front of them, where it was written, instead of moving towards the end.
  expect([shown().length, ...shown().slice(0, 2)]).toEqual([21, '选哪个？', '5'])
})

test('What moderators let through shows, however much they hold back', () => {
  const { emit, shown } = chat()
  // Messages with status 1 are hidden but have to stay in the feed. Numbers 7 and 300 are far
  // older than the last twenty, and would be lost if hidden messages were trimmed like shown ones.
  for (let chatId = 0; chatId < 2000; chatId++)
    emit('chat_message', { msg: `${chatId}`, chatId, status: '1' })
  vi.advanceTimersByTime(1000)
  expect(shown()).toEqual([])
  emit('chat_log_manage', { chatIds: [7, 300], status: '0' })
  expect(shown()).toEqual(['7', '300'])
})

test('What somebody reads stays in its place, until they are back at the end', () => {
  const { part, emit, shown } = chat()
  const write = (from: number, to: number) => {
    for (let number = from; number <= to; number++)
      emit('chat_message', { msg: `${number}`, userid: number, chatId: number })
    vi.advanceTimersByTime(1000)
  }
  write(1, 30)
  part.follows.value = false
  write(31, 5000)
  // Of the first thirty, 11 to 30 were in sight. While somebody reads, the list grows at its end
  // only and stops at 200 messages, so 11 remains the first.
  expect([shown()[0], shown().length]).toEqual(['11', 200])
  emit('ban_delete_chat', { viewerId: 12 })
  const history = Array.from({ length: 5000 }, (_, id) => ({ chatId: id, content: `${id}` }))
  // The index equals the chatId here, so this history lacks the message 12 that was just deleted.
  // Replacing the list must keep the reader at 11.
  emit('chat_log', history.toSpliced(12, 1))
  expect(shown().slice(0, 2)).toEqual(['11', '13'])
  part.follows.value = true
  // Message 5000 is not in the history and not the viewer's own, so it is gone, and the last
  // twenty are 4980 to 4999.
  expect([shown()[0], shown().length]).toEqual(['4980', 20])

  part.follows.value = false
  emit('chat_log', history.slice(0, 1000))
  // This history ends at 999. The messages being read no longer exist, so the list falls back to
  // its last twenty.
  expect([shown()[0], shown().length]).toEqual(['980', 20])
})

// A teacher reaches every group, but role counts only where the user role is empty or absent. A
// viewer without a group sees all groups, and the number 1 matches the text '1'.
test.each([
  ['A', { groupId: 'B' }, 0],
  ['A', { groupId: 'A' }, 1],
  ['A', { groupId: 'B', userrole: '', role: 'publisher' }, 1],
  ['A', { groupId: 'B', userRole: 'student', role: 'publisher' }, 0],
  ['', { groupId: 'B' }, 1],
  ['1', { groupId: 1 }, 1],
])('In group "%s" a message with %o shows %i times', (groupid, record, count) => {
  const { emit, shown } = chat(groupid)
  emit('chat_log', [{ content: '好', ...record }])
  expect(shown()).toHaveLength(count)
})

test('Moderators hide and remove what others wrote, never the viewer’s own', () => {
  const { emit, shown } = chat()
  // As text, '10' and '100' would come before '9'. The expected order of me, a, b needs a
  // comparison by number.
  const times = { a: '10', me: '9', b: '100' }
  emit(
    'chat_log',
    Object.entries(times).map(([id, time]) => ({ userId: id, chatId: id, content: id, time })),
  )
  emit('chat_log_manage', { chatIds: ['me', 'a'], status: '1' })
  expect(shown()).toEqual(['me', 'b'])
  emit('chat_log_manage', { chatIds: ['a'], status: '0' })
  // The notice shows although it names group B, because its handler does not look at the group.
  emit('silence_user_chat_message', { userid: 'me', msg: 'silenced', groupId: 'B' })
  for (const viewerId of ['me', 'b']) emit('ban_delete_chat', { viewerId })
  expect(shown()).toEqual(['me', 'a', 'silenced'])
  emit('chat_log', [{ userId: 'a', chatId: 'a', content: 'a' }])
  // The viewer's 'me' has a chatId, so its absence from the new history removes it. The silenced
  // message has none and is kept.
  expect(shown()).toEqual(['a', 'silenced'])
})

test('A question shows to its asker, and to all once it is published or answered in public', () => {
  const { part, emit } = inClass(() => useLiveQuestions(viewer))
  const shown = () => part.shown.value.map(({ encryptId }) => encryptId)
  // 'lost' belongs to the viewer, but history shows a question only with a public answer, so it
  // never appears below.
  emit('question_log', [{ encryptId: 'old' }, { encryptId: 'lost', questionUserId: 'me' }])
  emit('answer_log', [{ encryptId: 'old', isPrivate: 0 }])
  part.follows.value = false
  for (const id of ['me', 'a', 'b']) {
    emit('question', { value: { id, userId: id, triggerTime: '2027-01-01 20:15:00' } })
    expect(part.follows.value).toBe(true)
    // For the viewer's own question this private answer is stored as public; for a and b it leaves
    // the question hidden.
    emit('answer', { value: { questionId: id, isPrivate: 1 } })
  }
  expect(shown()).toEqual(['old', 'me'])
  expect(part.shown.value[1]).toMatchObject({ time: '20:15:00', answers: [{ isPrivate: 0 }] })

  emit('publish_question', { value: { questionId: 'a' } })
  emit('answer', { value: { questionId: 'b', isPrivate: 0 } })
  expect(shown()).toEqual(['old', 'me', 'a', 'b'])
  part.bindShowQuestion()
  expect(shown()).toEqual(['me'])

  // After a lost line, the room tells its history again.
  const answers = [
    { encryptId: 'me', isPrivate: 1, content: '在课程资料里' },
    { encryptId: 'old', isPrivate: 0 },
  ]
  emit('question_log', [{ encryptId: 'old' }, { encryptId: 'me', questionUserId: 'me' }])
  for (const _ of ['once', 'twice']) emit('answer_log', answers)
  // The second round adds nothing, because answers are recognised by their text.
  expect(part.shown.value).toMatchObject([{ encryptId: 'me', answers: [{}, { isPrivate: 0 }] }])
  part.bindShowQuestion()
  expect(shown()).toEqual(['old', 'me', 'a', 'b'])
})

test.each([
  { typed: '  ', hint: '输入内容不能为空' },
  { typed: '问'.repeat(301), hint: '输入内容不超过300字' },
  { typed: '问', state: false, hint: '网络未链接' },
  { typed: ` ${'问'.repeat(300)} `, hint: '' },
])('A message is kept with the hint "$hint", or sent as typed', ({ typed, state = true, hint }) => {
  const { part, calls } = inClass(() => useWriting(viewer, stream, { state }))
  part.chatMsg.value = typed
  part.bindSendPublicChatMsg()
  // A hint means that the text is still in the field. Without one the field is empty, and the call
  // has the text with its outer spaces, which do not count towards the 300.
  expect([part.checkoutInputHint.value, part.chatMsg.value]).toEqual([hint, hint && typed])
  expect(calls).toEqual(hint ? [] : [['sendPublicChatMsg', typed]])
})

test('A refused message returns to its field, and an accepted one does not', () => {
  const { part, emit } = inClass(() => useWriting(viewer, stream, { state: true }))
  const write = (text: string) => {
    part.chatMsg.value = text
    part.bindSendPublicChatMsg()
  }
  write('听不到')
  part.chatMsg.value = '声音'
  emit('information', '发言太快了，请稍后再试')
  // The refused text goes in front of what has been typed since.
  expect(part.chatMsg.value).toBe('听不到声音')

  write('好了')
  emit('chat_message', { userid: 'me', msg: '好了' })
  emit('information', '下课后有答疑')
  expect(part.chatMsg.value).toBe('')

  write('老师好')
  write('请问')
  emit('chat_message', { userid: 'me', msg: '老师好' })
  emit('information', '发言太快了，请稍后再试')
  // The room answers in order: the returned message settles the first one, so the refusal concerns
  // the second.
  expect(part.chatMsg.value).toBe('请问')
})

test('A ban keeps the typed words, until it has ended or may have ended without notice', async () => {
  const network = reactive({ state: true })
  const { part, emit, calls } = inClass(() => useWriting(viewer, stream, network))
  part.chatMsg.value = '在吗'
  for (const mode of ['1', '2']) emit('ban_chat', { mode })
  emit('unban_chat', { mode: '1' })
  part.bindSendPublicChatMsg()
  expect([calls, part.chatMsg.value]).toEqual([[], '在吗'])
  expect(part.checkoutInputHint.value).toBe('直播间禁止聊天')
  network.state = false
  // The watcher runs only after a tick. Without this wait the state would be true again before it
  // looked, and the ban would stay.
  await nextTick()
  network.state = true
  part.bindSendPublicChatMsg()
  expect(calls).toEqual([['sendPublicChatMsg', '在吗']])
})

test('A question before the class stays in its field', () => {
  const { part, calls } = inClass(() => useWriting(viewer, stream, { state: true }))
  part.question.value = '几点开始'
  part.bindSendQuestionMsg()
  expect(toast).toHaveBeenLastCalledWith('直播未开始，无法提问', { duration: 2000 })
  expect([calls, part.question.value]).toEqual([[], '几点开始'])
})
