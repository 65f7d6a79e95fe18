import { isWebAddress, openWebPage } from '@/components/webView/openWebPage'
import { openPath } from '@/platform/pages'
import { useRootStore } from '@/store'

/** Anyone can open a web address, but only members can open a page of the app. */
export function openBanner(toPath?: string | null) {
  if (!toPath) return
  const store = useRootStore()
  if (isWebAddress(toPath)) void openWebPage(toPath)
  else if (store.isLogin) void openPath(toPath)
  else store.setLoginModal()
}
