import { toast } from './feedback'
import { plugin } from './plugins'
import { whenSaved } from './storage'

/** Starts the app anew, from the first page, with everything that was stored until now. */
export async function restartApp() {
  await whenSaved()
  history.replaceState(null, '', import.meta.env.BASE_URL)
  location.reload()
}

/** Whether the app goes on from where it was a moment ago, instead of being opened. */
export function isReload() {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return opening?.type === 'reload'
}

/** Whether this is the app's address in one of its own web views, where any page may lead. */
export function isInsideItself() {
  try {
    return (
      window.top !== window && window.top!.location.pathname.startsWith(import.meta.env.BASE_URL)
    )
  } catch {
    return false
  }
}

/** What installs a downloaded package. Only the phone's shell can: throws without one. */
export function packageInstaller() {
  const runtime = plugin('runtime')
  if (!runtime) throw new Error('当前设备不支持安装更新')
  return runtime
}

/** Opens an address outside the app. */
export function openInSystem(address: string) {
  window.open(address, '_blank', 'noopener')
}

export function quitApp() {
  const runtime = plugin('runtime')
  if (runtime) return runtime.quit()
  window.close()
  // Most browsers let no page close itself.
  toast('请直接关闭本页面')
}

export const openAppSettings = () => plugin('runtime')?.openAppSettings()

export const launchArguments = () => plugin('runtime')?.launchArguments() ?? ''

export function callPhone(number: string) {
  location.href = `tel:${number}`
}
