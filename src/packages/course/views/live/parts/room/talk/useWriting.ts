import { ref, watch } from 'vue'
import { emojiCode } from '@/domain/live/classroom/emoji'
import { readSystemInfo } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { sdkOf, useLiveEvents, type Scalar } from '@/platform/live/liveSdk'
import { useTimer } from '@/util/useTimer'
import { useHint } from './useHint'

const longest = 300
export const deleteCell = 21

const bannedChats: Record<Scalar, string> = { 1: '个人聊天', 2: '聊天' }

/** The two inputs. What is sent shows once the room has sent it back. */
export function useWriting(stream: { isPublishing: boolean }, network: { state: boolean }) {
  const chatMsg = ref('')
  const question = ref('')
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

  function checkoutInput(text: string) {
    const objection = objectionTo(text)
    if (objection) hint.show(objection)
    return !objection
  }

  useLiveEvents({
    information: (text) => hint.show(String(text ?? ''), 2000),
    ban_chat: ({ mode }) => bannedChats[mode] && hint.show(`直播间禁止${bannedChats[mode]}`),
    unban_chat: ({ mode }) => bannedChats[mode] && hint.show(`直播间解禁${bannedChats[mode]}`),
  })

  return {
    chatMsg,
    question,
    toggleEmoji,
    checkoutInputHint: hint.text,
    bindSendPublicChatMsg() {
      if (!checkoutInput(chatMsg.value)) return
      sdkOf('live').sendPublicChatMsg(chatMsg.value)
      chatMsg.value = ''
      toggleEmoji.value = false
      // This phone's keyboard writes its text back into the field.
      if (readSystemInfo().model === 'MI 5') emptyingAgain.restart(200, () => (chatMsg.value = ''))
    },
    bindSendQuestionMsg() {
      if (!checkoutInput(question.value)) return
      if (!stream.isPublishing) return toast('直播未开始，无法提问', { duration: 2000 })
      sdkOf('live').sendQuestionMsg(question.value)
      question.value = ''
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
