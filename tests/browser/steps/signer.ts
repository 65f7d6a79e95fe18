import type { Phone } from '../phone'

/** Fills in the signer's details on the page of an agreement. */
export async function fillInSigner({ tap, fill }: Phone) {
  await tap('我已阅读并同意')
  await fill('请输入真实姓名', '林小满')
  await fill('请输入身份证号', '43011119960318002x')
  await fill('请输入联系方式', '13800138000')
}
