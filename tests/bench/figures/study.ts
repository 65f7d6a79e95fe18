/*
 * Weighs the code that the study tab adds, then times the tap on it. The second phone is signed in
 * by `timeTabTap`, the first is not.
 */
import { kilobytes, type Bench } from '../bench'
import { addedCode, timeTabTap } from '../measures'

export default async function study({ onNewPhone, show }: Bench) {
  const size = await onNewPhone((phone) => addedCode(phone, '/views/study/study', '听课记录'))
  show('script and style that the study tab adds', kilobytes(size), 'at most 40 kB')
  const tap = await onNewPhone((phone) => timeTabTap(phone, '学习', '学习数据'))
  show('tap on 学习 until it is painted', `${tap.toFixed()} ms`, 'at most 100 ms')
}
