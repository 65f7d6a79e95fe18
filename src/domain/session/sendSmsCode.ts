import { toast } from '@/platform/feedback'
import { getCode } from '@/store/api/member'
import { networkMessage } from '@/request/failure'
import type { SchoolAnswer } from '@/request/types'

/** Sends a code to a phone and says so. True when it is on its way. */
export async function sendSmsCode(phone: string) {
  const answer = await getCode({ phone }, { noCheckAuth: true })
  if (answer.code === 200) toast('验证码发送成功')
  else tellSilence(answer)
  return answer.code === 200
}

/**
 * The request layer reports a missing answer on the failure screen that most pages wear. A form
 * that is being filled says it itself instead, and keeps what was typed.
 */
export function tellSilence({ code, msg }: SchoolAnswer) {
  if (code === 'fail') toast(msg ?? networkMessage)
}
