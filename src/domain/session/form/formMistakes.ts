import { isSmsCode } from '@/util/inputRules'
import { isPhone } from '@/util/phone'

/** The first thing that a form still lacks, as a text to show. */
export function phoneMistake(phone: string) {
  if (!phone) return '请填写手机号码'
  return isPhone(phone) ? '' : '请输入正确的手机号码'
}

export function smsFormMistake(phone: string, code: string) {
  const mistake = phoneMistake(phone)
  if (mistake) return mistake
  if (!code) return '请填写验证码'
  return isSmsCode(code) ? '' : '请输入正确的验证码'
}

export function passwordFormMistake(account: string, password: string) {
  if (!account) return '请填写账号'
  return password ? '' : '请填写密码'
}
