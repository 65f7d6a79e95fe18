import { firstNumber } from '@/util/phone'
import { toast } from './feedback'
import { plugin } from './plugins'
import { whenSaved } from './storage'

/** Restarts the app at the first page, after everything has been stored. */
export async function restartApp() {
  await whenSaved()
  history.replaceState(null, '', import.meta.env.BASE_URL)
  location.reload()
}

/** Whether the page was reloaded, or is back after another one in its window, rather than opened. */
export function isReload() {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return opening?.type === 'reload' || opening?.type === 'back_forward'
}

/** Whether the app runs inside one of its own web views: any page there may link to it. */
export function isInsideItself() {
  try {
    return (
      window.top !== window && window.top!.location.pathname.startsWith(import.meta.env.BASE_URL)
    )
  } catch {
    return false
  }
}

/** Installs a downloaded package. Only the phone's shell can do that: throws without one. */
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
  // Most browsers do not let a page close itself.
  toast('请直接关闭本页面')
}

export const openAppSettings = () => plugin('runtime')?.openAppSettings()

export const launchArguments = () => plugin('runtime')?.launchArguments() ?? ''

/** Calls the first number in a text. */
export function callPhone(text: string) {
  location.href = `tel:${firstNumber(text)}`
}
