import { readSystemInfo, type SystemInfo } from '@/platform/device'
import { topPage } from '@/platform/pages'
import type { RootState } from '../state'

export function deviceMutations(state: RootState) {
  const isIos = () => state.systemInfo.platform === 'ios'

  return {
    getSystemInfo() {
      const device = readSystemInfo()
      state.systemInfo = { ...state.systemInfo, ...device }
      state.systemInfo.iosApp = isIos()
      state.systemInfo.isIosAppNone = isIos()
      state.systemInfo.navigationBarHeight += device.statusBarHeight - 4
    },
    setSystemInfo(fields: Partial<SystemInfo>) {
      state.systemInfo = { ...state.systemInfo, ...fields }
    },

    setIsLoadding(isOn: boolean) {
      state.loadding = { ...state.loadding, isLoadding: isOn, page: loadingPage(isOn) }
    },
    setIsLoaddingBg(isOn: boolean) {
      state.loadding = { ...state.loadding, isLoaddingBg: isOn, page: loadingPage(isOn) }
    },
  }
}

const loadingPage = (isOn: boolean) => (isOn ? (topPage()?.route ?? '') : '')
