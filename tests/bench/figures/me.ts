/*
 * Weighs the code that this tab loads beyond the first tab's, without signing in.
 */
import { kilobytes, type Bench } from '../bench'
import { addedCode } from '../measures'

export default async function me({ onNewPhone, show }: Bench) {
  const size = await onNewPhone((phone) => addedCode(phone, '/views/me/me', '我的课程'))
  show('script and style that the me tab adds', kilobytes(size), 'at most 30 kB')
}
