import { kilobytes, type Bench } from '../bench'
import { addedCode } from '../measures'

export default async function webPages({ onNewPhone, show }: Bench) {
  const sizeOf = async (address: string, shown: string) =>
    kilobytes(await onNewPhone((phone) => addedCode(phone, `/hybrid/html/${address}`, shown)))

  const registration = await sizeOf('register.html?orgDeptId=702', '发送验证码')
  show('script and style of the registration page', registration, 'at most 25 kB')
  // The largest of the four pages, because only this one has both the carousel and a QR code.
  const brand = await sizeOf('brand/pc.html', '部分合作案例')
  show('script and style of a brand page', brand, 'at most 40 kB')
}
