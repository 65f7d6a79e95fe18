import { isApple } from '@/hybrid/shared/browser'
import { onTap } from '@/hybrid/shared/dom'
import { noAnswer } from '@/hybrid/shared/service'
import { appStoreUrl } from '@/hybrid/shared/settings'
import { writeClipboard } from '@/platform/clipboard'
import { isWeChat } from '@/platform/system'
import { clipboardHandoff } from './handoff'
import { leaveFor, safeLink } from './leave'
import { loadAppInfo, type AppInfo } from './school'

interface Offer {
  /** Shows more of the app than its icon and its name. */
  show?: (app: AppInfo) => void
  /** WeChat does not let visitors leave for a package or a store. */
  inWeChat: () => void
}

/** Loads the school's app. The download button leads to it and puts the school on the clipboard. */
export function offerApp({ show, inWeChat }: Offer) {
  const load = () =>
    loadAppInfo((app) => {
      document.title = app.appName ?? ''
      show?.(app)
    })
  let loading = load()
  let isBusy = false

  async function download() {
    // First of all, because Safari allows it only right after the tap.
    const handoff = clipboardHandoff()
    if (handoff) await writeClipboard(handoff).catch(() => {})
    if ((await loading).failed) loading = load()
    const { app, failed } = await loading
    if (failed) alert(noAnswer)
    if (!app) return
    if (isWeChat()) inWeChat()
    else install(app)
  }

  onTap('download', async () => {
    if (isBusy) return
    isBusy = true
    await download()
    isBusy = false
  })
}

function install({ appleStoreUrl, apkDownloadUrl }: AppInfo) {
  const link = isApple() ? safeLink(appleStoreUrl) || appStoreUrl : safeLink(apkDownloadUrl)
  if (link) leaveFor(link)
  else alert('未找到安装包！')
}
