import { computed } from 'vue'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

export interface Device {
  deviceId?: string
  deviceName?: string
  /** The time of the last sign-in. */
  createTime?: string
  loginType?: Id
}

const getLoginDeviceList = memberCall<never, Device>('/api-pro/school/member/getLoginDeviceList')

const isMobile = ({ loginType }: Device) => loginType == 1

/** The member's mobile devices, and how many of them the school allows. */
export function useDevices() {
  const store = useRootStore()
  return {
    devices: loadable(() => getLoginDeviceList({ userId: store.uid }, silent), {
      initial: [],
      read: ({ rows }) => rows?.filter(isMobile),
    }),
    /** Undefined if the school sets no limit. */
    limit: computed(() => Number(store.orgInfo.loginNum) || undefined),
  }
}
