import { sendSmsCode } from '@/components/signIn/sendSmsCode'
import { useCodeCountdown } from '@/util/codeCountdown'

const idle = '发送验证码'

/** The one countdown that all forms of the page share. It begins before the answer comes. */
export function useSmsCode() {
  const { times, disabled, text, sendCode, reset } = useCodeCountdown({
    idle,
    again: idle,
    counting: (left) => `${left}s`,
  })

  async function send(phone: string) {
    if (disabled.value) return false
    sendCode()
    const isSent = await sendSmsCode(phone)
    if (!isSent) reset()
    return isSent
  }

  return { times, isCounting: disabled, label: text, send }
}
