import { networkType } from '@/platform/device'
import { openAppSettings, restartApp } from '@/platform/runtime'
import { useRootStore } from '@/store'

/**
 * An iPhone asks for the use of the network while the guide shows. What the app could not load
 * before the learner agreed comes with a restart; who refused is led to the settings.
 */
export function followNetworkConsent() {
  const { systemInfo, isNetWork } = useRootStore()
  if (!systemInfo.iosApp || isNetWork) return
  if (networkType() === 'none') openAppSettings()
  else void restartApp()
}
