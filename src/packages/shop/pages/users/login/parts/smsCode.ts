import { useCodeCountdown } from '@/domain/session/form/codeCountdown'
import { sendSmsCode } from '@/domain/session/form/sendSmsCode'

/** The one countdown that all forms of the page share. It begins before the answer comes. */
export function useSmsCode() {
  const { times, disabled, sendCode, reset } = useCodeCountdown()

  async function send(phone: string) {
    if (disabled.value) return false
    sendCode()
    const isSent = await sendSmsCode(phone)
    if (!isSent) reset()
    return isSent
  }

  return { times, isCounting: disabled, send }
}
