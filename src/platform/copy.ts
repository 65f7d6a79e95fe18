import { writeClipboard } from './clipboard'
import { toast } from './feedback'

/** Copies a text that the learner has tapped, and says whether that worked. */
export const copy = (text = '') =>
  writeClipboard(text).then(
    () => toast('复制成功'),
    () => toast('复制失败'),
  )
