/*
 * Passes a phone number and an SMS code to the caller's `send`, but only when both fields pass
 * their checks. `phoneMistake` guards the request for a code as well as the submission, so no code
 * is requested for a number that the form would then refuse.
 */
import { countDown } from '@/hybrid/shared/countDown'
import { byId, onSubmit, onTap, takeOver, valueOf } from '@/hybrid/shared/dom'
import { phoneLength } from '@/util/phone'
import { phoneField } from '@/hybrid/shared/phoneField'
import { noAnswer, postForm } from '@/hybrid/shared/service'
import { smsCodeIn } from '@/util/smsCode'
import { ignoreStrayTaps } from '@/platform/screen/strayTaps'
import { orgDeptId } from './school'

const betweenCodes = 60_000

/** Makes the fields of `parts/smsFields.html` work, and sends only what is filled in correctly. */
export function smsForm(send: (entered: { phone: string; code: string }) => Promise<unknown>) {
  takeOver('sms-form')
  // The next content has buttons exactly where the form's own button was.
  ignoreStrayTaps()
  phoneField('phone')
  onTap('send-code', sendCode)
  onSubmit('sms-form', () => {
    const code = smsCodeIn(valueOf('code'))
    // The phone comes first: with both fields empty, the visitor is asked for the phone, not the
    // code.
    const mistake = phoneMistake() || (code ? '' : '请输入验证码')
    return mistake ? alert(mistake) : send({ phone: valueOf('phone'), code })
  })
}

function phoneMistake() {
  if (!valueOf('phone')) return '请输入手机号'
  return valueOf('phone').length === phoneLength ? '' : '手机号格式不正确'
}

async function sendCode() {
  if (phoneMistake()) return alert(phoneMistake())
  const button = byId<HTMLButtonElement>('send-code')
  button.disabled = true
  const phone = valueOf('phone')
  const { code, msg, failed } = await postForm('/api-pro/common/sendCode', { phone, orgDeptId })
  // The end is fixed now, but the countdown first runs a second later, with about 59 of the 60
  // seconds left. The button stays disabled meanwhile.
  if (code === 200) return setTimeout(countDown, 1000, button, Date.now() + betweenCodes)
  button.disabled = false
  alert((!failed && msg) || noAnswer)
}
