import { plugin } from './plugins'

/** Starts the app anew, from the first page. */
export function restartApp() {
  location.replace(import.meta.env.BASE_URL)
}

/** Opens an address outside the app. */
export function openInSystem(address: string) {
  window.open(address, '_blank', 'noopener')
}

export function quitApp() {
  const runtime = plugin('runtime')
  if (runtime) runtime.quit()
  else window.close()
}

export const openAppSettings = () => plugin('runtime')?.openAppSettings()

export const launchArguments = () => plugin('runtime')?.launchArguments() ?? ''

export function callPhone(number: string) {
  location.href = `tel:${number}`
}
