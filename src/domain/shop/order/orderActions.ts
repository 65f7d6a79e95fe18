import { writeClipboard } from '@/platform/clipboard'
import { modal, toast } from '@/platform/feedback'
import { Tips } from '@/platform/tips'

export const copy = (text = '') =>
  writeClipboard(text).then(
    () => toast('复制成功'),
    () => toast('复制失败'),
  )

/** Asks before a step that cannot be taken back. */
export const isSure = (content: string) => modal({ content, confirmColor: '#f55850' })

/** Whether the shop has agreed. Where it has not, the reason shows. */
export const isAgreed = (call: Promise<unknown>) =>
  call.then(
    () => true,
    (reason) => Tips({ title: reason }).then(() => false),
  )
