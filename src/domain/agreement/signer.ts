const idNumber = /^[1-9]\d{5}(18|19|20|3\d)\d{2}(0[1-9]|1[0-2])([0-2][1-9]|10|20|30|31)\d{3}[\dXx]$/

/** What is wrong with the phone or the ID number on an agreement. A blank one is not judged here. */
export function mistakeInSigner(phone: string, cardNumber: string) {
  if (phone.trim().length > 11) return '请输入正确的联系方式'
  if (cardNumber.trim() && !idNumber.test(cardNumber.trim())) return '请输入正确的身份证号码'
  return undefined
}
