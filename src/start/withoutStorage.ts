import { watch } from 'vue'
import { modal } from '@/platform/feedback'
import { wasStorageRead } from '@/platform/storage'
import { tabBar } from '@/platform/tabBar'

/** The guide has a dialog of its own, so this one waits for its end. */
export function tellIfNothingIsKept() {
  if (wasStorageRead()) return
  if (tabBar.guideShows) watch(() => tabBar.guideShows, tell, { once: true })
  else void tell()
}

/** No toast: the next message would take its place before it was read. */
const tell = () =>
  modal({
    title: '无法读取本机数据',
    content: '本次的登录状态和设置不会保存在本机，可稍后重新打开再试。',
    confirmText: '知道了',
    showCancel: false,
  })
