import { newPasswordFault } from '@/util/inputRules'

interface PasswordForm {
  password: string
  qr_password: string
  captcha: string
}

/** The first mistake in the form, as a text to show. */
export function formMistake({ password, qr_password, captcha }: PasswordForm) {
  if (!password) return '请输入新密码'
  if (!qr_password) return '请确认新密码'
  if (qr_password !== password) return '两次输入的密码不一致！'
  if (!captcha) return '请输入验证码'
  return newPasswordFault(password)
}

/** "138****8000" */
export const maskedPhone = (phone = '') => phone && `${phone.slice(0, 3)}****${phone.slice(7)}`
