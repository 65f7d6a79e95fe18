import { ref, watch, type Ref } from 'vue'
import { emojiCode } from '../../classroom/emoji'
import type { Viewer } from '../../classroom/talk'
import { readSystemInfo } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { sdkOf, useLiveEvents, type Scalar } from '@/platform/live/liveSdk'
import { useTimer } from '@/util/useTimer'
import type { Stream } from '../stage/useStream'
import { useHint } from './useHint'

const longest = 300
/** In milliseconds. A notice that comes later does not concern the last message. */
const longestRefusal = 5000
export const deleteCell = 21

const bannedChats: Record<string, string> = { 1: '个人聊天', 2: '聊天' }

/**
 * The inputs for chat and questions. A message appears once the room sends it back. If the room
 * refuses it, its text returns to the field.
 */
export function useWriting(
  viewer: Pick<Viewer, 'id'>,
  stream: Pick<Stream, 'isPublishing' | 'hasEnded'>,
  network: { state: boolean },
) {
  const chatMsg = ref('')
  const question = ref('')
  /** What the room has neither sent back nor refused yet. It answers in the same order. */
  let underWay: { input: Ref<string>; text: string }[] = []
  const awaitingRefusal = useTimer()
  /** The chats that this viewer is banned from. */
  const bans = new Set<string>()
  const toggleEmoji = ref(false)
  const hint = useHint()
  const emptyingAgain = useTimer()

  for (const input of [chatMsg, question])
    watch(input, ({ length }) => length >= longest && toast('长度不能超过300', { duration: 2000 }))

  function objectionTo(text: string) {
    const { length } = text.trim()
    if (length === 0) return '输入内容不能为空'
    if (length > longest) return '输入内容不超过300字'
    if (!network.state) return '网络未链接'
  }

  function checkoutInput(text: string, [ban]: Iterable<string> = []) {
    const objection = objectionTo(text) ?? (ban && `直播间禁止${ban}`)
    if (objection) hint.show(objection)
    return !objection
  }
  // The end of a ban may come while the phone is offline. If the ban still holds, the room refuses
  // the next message.
  watch(
    () => network.state,
    () => bans.clear(),
  )

  function send(input: Ref<string>, call: (text: string) => void) {
    const text = input.value
    underWay.push({ input, text })
    awaitingRefusal.restart(longestRefusal, () => (underWay = []))
    input.value = ''
    call(text)
  }
  const arrived = (sender?: Scalar) => sender == viewer.id && underWay.shift()

  useLiveEvents({
    information(text) {
      hint.show(String(text ?? ''), 2000)
      emptyingAgain.cancel()
      const refused = underWay.shift()
      if (refused) refused.input.value = refused.text + refused.input.value
    },
    chat_message: ({ userid }) => arrived(userid),
    silence_user_chat_message: ({ userid }) => arrived(userid),
    question: ({ value }) => arrived(value.userId),
    ban_chat({ mode }) {
      const chat = bannedChats[mode]
      if (!chat) return
      bans.add(chat)
      hint.show(`直播间禁止${chat}`)
    },
    unban_chat({ mode }) {
      const chat = bannedChats[mode]
      if (!chat) return
      bans.delete(chat)
      hint.show(`直播间解禁${chat}`)
    },
  })

  return {
    chatMsg,
    question,
    toggleEmoji,
    checkoutInputHint: hint.text,
    bindSendPublicChatMsg() {
      if (!checkoutInput(chatMsg.value, bans)) return
      send(chatMsg, (text) => sdkOf('live').sendPublicChatMsg(text))
      toggleEmoji.value = false
      // This phone's keyboard puts its text back into the field.
      if (readSystemInfo().model === 'MI 5') emptyingAgain.restart(200, () => (chatMsg.value = ''))
    },
    bindSendQuestionMsg() {
      if (!checkoutInput(question.value)) return
      if (!stream.isPublishing)
        return toast(`直播${stream.hasEnded ? '已结束' : '未开始'}，无法提问`, { duration: 2000 })
      send(question, (text) => sdkOf('live').sendQuestionMsg(text))
    },
    bindToggleEmoji() {
      if (network.state) toggleEmoji.value = !toggleEmoji.value
    },
    bindEmoji(cell: number) {
      const typed = chatMsg.value
      chatMsg.value = cell === deleteCell ? typed.replace(/.$/su, '') : typed + emojiCode(cell)
    },
  }
}
