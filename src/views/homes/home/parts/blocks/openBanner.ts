import { navigateTo, openPath, pagePath } from '@/platform/pages'
import { useRootStore } from '@/store'

/** Web addresses are for everybody, pages of the app for members. */
export function openBanner(toPath?: string | null) {
  if (!toPath) return
  const store = useRootStore()
  if (/^https?:\/\//.test(toPath))
    void navigateTo(pagePath('/packages/home/pages/adDetail/web/h5', { url: toPath }))
  else if (store.isLogin) void openPath(toPath)
  else store.setLoginModal()
}
