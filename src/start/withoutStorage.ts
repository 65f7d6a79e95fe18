import { modal } from '@/platform/feedback'
import { wasStorageRead } from '@/platform/storage'

/** A dialog, since the next message would take a toast's place before it was read. */
export function tellIfNothingIsKept() {
  if (wasStorageRead()) return
  void modal({
    title: '无法读取本机数据',
    content: '本次的登录状态和设置不会保存在本机，可稍后重新打开再试。',
    confirmText: '知道了',
    showCancel: false,
  })
}
