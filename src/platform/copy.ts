import { writeClipboard } from './clipboard'
import { toast } from './feedback'

/** Copies a text that the learner has tapped, and says whether that worked. */
export const copy = (text = '', done = '复制成功') =>
  writeClipboard(text).then(
    () => toast(done),
    () => toast('复制失败'),
  )
