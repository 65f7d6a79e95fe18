import { watch } from 'vue'
import { modal } from '@/platform/feedback'
import { wasStorageRead } from '@/platform/storage'
import { tabBar } from '@/platform/tabBar'

/** Tells the learner if the storage cannot be read, but only after the guide and its own dialog. */
export function tellIfNothingIsKept() {
  if (wasStorageRead()) return
  if (tabBar.guideShows) watch(() => tabBar.guideShows, tell, { once: true })
  else void tell()
}

/** The next message would replace a toast before anyone could read it. */
const tell = () =>
  modal({
    title: '无法读取本机数据',
    content: '本次的登录状态和设置不会保存在本机，可稍后重新打开再试。',
    confirmText: '知道了',
    showCancel: false,
  })
