import { useCodeCountdown } from '@/domain/session/form/codeCountdown'
import { sendSmsCode } from '@/domain/session/form/sendSmsCode'

/** One countdown for all forms of the page. It starts with the request, not with the answer. */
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
