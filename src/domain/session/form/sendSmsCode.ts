import { toast } from '@/platform/feedback'
import { getCode } from '@/store/api/member'

/** Sends a code to a phone and says so. Resolves with true if it was sent. */
export async function sendSmsCode(phone: string) {
  const answer = await getCode({ phone }, { noCheckAuth: true })
  if (answer.code === 200) toast('验证码发送成功')
  return answer.code === 200
}
