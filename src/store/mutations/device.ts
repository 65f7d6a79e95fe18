/*
 * Copies what the platform reports about the phone into the state, and keeps the loader's flag
 * together with the route it was turned on for.
 */
import { readSystemInfo } from '@/platform/device'
import { topPage } from '@/platform/pages'
import type { RootState } from '../state'

export function deviceMutations(state: RootState) {
  return {
    getSystemInfo() {
      const device = readSystemInfo()
      const isIos = device.platform === 'ios'
      state.systemInfo = {
        ...state.systemInfo,
        ...device,
        iosApp: isIos,
        isIosAppNone: isIos,
        navigationBarHeight: device.statusBarHeight + 44,
      }
    },

    setIsLoadding(isOn: boolean) {
      // Turning it off empties the route too.
      state.loadding = { isLoadding: isOn, page: isOn ? (topPage()?.route ?? '') : '' }
    },
  }
}
