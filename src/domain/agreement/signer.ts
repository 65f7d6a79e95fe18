import { phoneLength } from '@/util/phone'

const idNumber = /^[1-9]\d{5}(18|19|20|3\d)\d{2}(0[1-9]|1[0-2])([0-2][1-9]|10|20|30|31)\d{3}[\dX]$/

interface Signer {
  phonenumber: string
  cardNumber: string
}

/**
 * The mistake in the phone or the ID number on an agreement. A blank one does not count as a
 * mistake.
 */
export function mistakeInSigner({ phonenumber, cardNumber }: Signer) {
  // Only check the length, because a company's phone is allowed too.
  if (phonenumber.length > phoneLength) return '请输入正确的联系方式'
  return cardNumber && !idNumber.test(cardNumber) ? '请输入正确的身份证号码' : undefined
}
