import { isWebAddress, openWebPage } from '@/components/webView/openWebPage'
import { openPath } from '@/platform/pages'
import { useRootStore } from '@/store'

/** Web addresses are for everybody, pages of the app for members. */
export function openBanner(toPath?: string | null) {
  if (!toPath) return
  const store = useRootStore()
  if (isWebAddress(toPath)) void openWebPage(toPath)
  else if (store.isLogin) void openPath(toPath)
  else store.setLoginModal()
}
