import { networkType } from '@/platform/device'
import { openAppSettings, restartApp } from '@/platform/runtime'
import { useRootStore } from '@/store'

/**
 * An iPhone asks for permission to use the network while the guide shows. If the learner has
 * agreed, restart the app to load what failed before. If they have refused, open the settings.
 */
export function followNetworkConsent() {
  const { systemInfo, isNetWork } = useRootStore()
  if (!systemInfo.iosApp || isNetWork) return
  if (networkType() === 'none') openAppSettings()
  else void restartApp()
}
