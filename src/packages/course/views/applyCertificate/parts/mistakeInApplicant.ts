import { isPhone } from '@/util/phone'

/** Unlike agreements, certificates also accept the old 15-digit numbers. */
const idCard = /^(\d{15}|\d{17}[\dX])$/

export function mistakeInApplicant({
  phoneNumber,
  cardNumber,
}: {
  phoneNumber: string
  cardNumber: string
}) {
  if (!isPhone(phoneNumber)) return '输入的手机号格式不正确'
  return idCard.test(cardNumber) ? undefined : '输入的身份证格式不正确'
}
