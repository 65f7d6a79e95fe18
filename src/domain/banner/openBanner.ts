import { openLink } from '@/components/webView/openLink'
import { findPage } from '@/pages'
import { useRootStore } from '@/store'
import { typedAddress } from '@/util/typedAddress'

/** Anyone can open a web address or a file, but only members can open a page of the app. */
export function openBanner(toPath?: string | null) {
  if (!toPath) return
  const store = useRootStore()
  if (store.isLogin || !findPage(typedAddress(toPath))) void openLink(toPath)
  else store.setLoginModal()
}
